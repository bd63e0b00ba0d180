import { throwAsync } from '../core/errors/throwAsync';
import { noop } from '../core/noop';
import { appVisibility } from '../core/platform/appVisibility';
import { findSource } from '../core/platform/sources';
import { quarvel } from '../quarvel';

/** Why a request failed. The status is 0 after a connection error and -1 after our own timeout. */
export interface RestFailure {
  status: number;
  statusText: string;
  /** First line of the server's response. */
  errorMessage?: string;
  /** The whole response. */
  responseText?: string;
}

export interface RestOptions {
  /** Timeout in milliseconds. */
  timeout?: number;
  authorization?: string;
}

type OnSuccess = (answer: unknown) => void;
type OnError = (failure: RestFailure) => void;

const OUR_TIMEOUT: RestFailure = { status: -1, statusText: 'our timeout' };

const RAW_TIMEOUT_MS = 10_000;

/** Browsers refuse larger requests that are to outlive their page; in bytes, of which a character has up to three. */
const KEEPALIVE_LIMIT = 20_000;

/** Client for the game server. Without a server nothing is sent and no callback is called. */
export class RestClient {
  get(path: string, onSuccess?: OnSuccess, onError?: OnError, options?: RestOptions): void {
    this.send('GET', path, undefined, onSuccess, onError, options);
  }

  post(path: string, data: unknown, onSuccess?: OnSuccess, onError?: OnError, options?: RestOptions): void {
    this.send('POST', path, data, onSuccess, onError, options);
  }

  /** Returns the server's URL: empty when it is the page's own, undefined when the build has none. */
  getBase(): string | undefined {
    const { deployment, isNative } = quarvel.config;
    if (deployment === undefined) return undefined;
    return isNative || findSource().otherHost ? deployment : '';
  }

  /** Sends a text to an address beside the REST API, also on platforms without it. No callback tells the result. */
  sendRaw(method: string, path: string, body: string): void {
    const base = this.getBase();
    if (base === undefined) return;
    const watchdog = new AbortController();
    const timer = setTimeout(() => watchdog.abort(), RAW_TIMEOUT_MS);
    fetch(base + path, { method, body, keepalive: body.length < KEEPALIVE_LIMIT, signal: watchdog.signal })
      .catch(noop)
      .finally(() => clearTimeout(timer));
  }

  protected async send(
    method: 'GET' | 'POST',
    path: string,
    data: unknown,
    onSuccess?: OnSuccess,
    onError?: OnError,
    { timeout = 10_000, authorization }: RestOptions = {},
  ): Promise<void> {
    if (quarvel.flags.norest) return;
    const address = path.startsWith('http') ? path : (this.getBase() ?? '') + quarvel.config.restApiURL + path;
    const headers: Record<string, string> = { 'Content-Type': 'application/json' };
    if (authorization) headers.authorization = authorization;
    else headers['Cache-Control'] = 'no-cache';
    const body = method === 'POST' ? JSON.stringify(data) : undefined;
    const watchdog = new AbortController();
    const timer = setTimeout(() => watchdog.abort(OUR_TIMEOUT), timeout);
    let answer: unknown;
    try {
      // A hidden page may be closed before the request is out.
      const keepalive = appVisibility.hidden && (body?.length ?? 0) < KEEPALIVE_LIMIT;
      const response = await fetch(address, { method, headers, body, keepalive, signal: watchdog.signal });
      const text = await response.text();
      if (!response.ok) throw describe(response, text);
      answer = text ? parse(nameRequest(path), text) : undefined;
    } catch (error) {
      const failure = isFailure(error) ? error : { status: 0, statusText: String(error) };
      const { status, statusText, errorMessage } = failure;
      console.log('XMLHttpRequest FAILED', ...[status, statusText, errorMessage, nameRequest(path)].filter(Boolean));
      onError?.(failure);
      return;
    } finally {
      clearTimeout(timer);
    }
    onSuccess?.(answer);
  }
}

/** Joins parameters for a URL. Texts stay as they are, other values become JSON; nothing is encoded. */
export const createQueryString = (parameters: Record<string, unknown>): string =>
  Object.entries(parameters)
    .map(([name, value]) => `${name}=${typeof value === 'string' ? value : JSON.stringify(value)}`)
    .join('&');

const isFailure = (error: unknown): error is RestFailure => typeof (error as RestFailure).status === 'number';

function describe({ status, statusText }: Response, text: string): RestFailure {
  return { status, statusText, errorMessage: text.split('\n')[0]!.trim() || undefined, responseText: text };
}

/** Returns the part of a URL that may be logged. The rest can contain the player's credentials. */
const nameRequest = (path: string) =>
  path.startsWith('http') ? new URL(path).origin : (/^.*?\w(?=[/?])/.exec(path)?.[0] ?? path);

function parse(name: string, text: string): unknown {
  try {
    return JSON.parse(text);
  } catch (error) {
    throwAsync(`parse json error: path - ${name}, message - ${(error as Error).message}`);
    throw error;
  }
}
