import { createServer, get, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { text } from 'node:stream/consumers';
import type { Build } from '../../framework/core/config/Config';
import { PlayerCopies } from './PlayerCopies';

/** A request that the server has received. */
export interface Received {
  method: string;
  /** Without the prefix of all requests: `/sync/player/key`. */
  path: string;
  /** Parsed JSON, or a string where it can't be parsed. */
  body: unknown;
}

/** A fault of the server or the network. A number delays the request by so many milliseconds. */
export type Trouble = 'refuses' | 'answers rubbish' | 'loses the answer' | 'is gone' | number;

/** An HTTP response. Undefined breaks the connection. */
export type Answer = { status: number; text: string } | undefined;

const REST = /^\/[\w-]+-rest(?=\/)/;

/**
 * A game server for tests. Records all requests, stores players' progress like the real server, and simulates faults.
 * Also serves the game's page.
 *
 *     const server = await GameServer.start(inject('gameAddress'));
 *     const page = await openGame({ server });
 *     server.trouble = ({ path }) => (path.startsWith('/sync/') ? 'loses the answer' : undefined);
 */
export class GameServer {
  readonly received: Received[] = [];
  readonly players = new PlayerCopies();
  trouble: (request: Received) => Trouble | undefined = () => undefined;
  /** Response bodies by the first part of the path. Other requests get an empty object. */
  readonly answers: Record<string, (request: Received) => unknown> = {
    newsync: ({ path, body }) => {
      const [, , id, key] = path.split('/').map(decodeURIComponent);
      return this.players.openSession(id!, key!, body as object);
    },
    sync: ({ path, body }) => {
      const [, , id, key] = path.split('/').map(decodeURIComponent);
      return this.players.store(id!, key!, body as Record<string, unknown>);
    },
    '': () => '1.235.2',
  };
  private http?: Server;

  static async start(gameAddress?: string): Promise<GameServer> {
    const server = new GameServer();
    server.http = createServer((request, response) => void server.serve(request, response, gameAddress));
    await new Promise<void>((resolve) => server.http!.listen(0, 'localhost', resolve));
    return server;
  }

  get address(): string {
    return `http://localhost:${(this.http!.address() as AddressInfo).port}`;
  }

  /** Build settings for this server, on a source without login. */
  get build(): Build {
    return { source: 'ayodo1', settings: { deployment: this.address } };
  }

  stop(): void {
    this.http?.close();
    this.http?.closeAllConnections();
  }

  /** Handles a request, with a simulated fault. */
  take(request: Received, trouble?: Trouble): Answer {
    if (trouble === 'is gone') return undefined;
    if (trouble === 'refuses') return { status: 503, text: 'Come back later\nplease' };
    this.received.push(request);
    const answer = this.answers[request.path.split(/[/?]/)[1]!]?.(request) ?? {};
    if (trouble === 'loses the answer') return undefined;
    return { status: 200, text: trouble === 'answers rubbish' ? '<html>' : JSON.stringify(answer) };
  }

  private async serve(request: IncomingMessage, response: ServerResponse, gameAddress?: string): Promise<void> {
    const { method = 'GET', url = '/' } = request;
    if (!REST.test(url) && url !== '/log/') {
      // Without an agent: a kept connection may be closed by the other side at this moment.
      const { accept = '*/*' } = request.headers;
      get(new URL(url, gameAddress), { agent: false, headers: { accept } }, (file) => {
        response.writeHead(file.statusCode!, { 'Content-Type': file.headers['content-type'] ?? '' });
        file.pipe(response);
      });
      return;
    }
    const received = { method, path: url.replace(REST, ''), body: read(await text(request)) };
    const trouble = this.trouble(received);
    if (typeof trouble === 'number') await new Promise((resolve) => setTimeout(resolve, trouble));
    const answer = this.take(received, trouble);
    if (!answer) response.destroy();
    else response.writeHead(answer.status, { 'Content-Type': 'application/json' }).end(answer.text);
  }
}

function read(body: string): unknown {
  try {
    return JSON.parse(body);
  } catch {
    return body;
  }
}
