import { spawn } from 'node:child_process';
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { text } from 'node:stream/consumers';
import { build, type InlineConfig, type Plugin, preview } from 'vite';
import { chromiumArguments, findChromium } from '../chromium.mjs';
import { measureFirstTouch } from './support/firstTouch';
import { median } from './support/median';
import { openLine } from './support/openLine';

interface Visit {
  game: number;
  bare: number;
}

/** Bandwidths in bits per second. Without a limit, the result shows the computing time alone. */
const LINES = { 'from this machine': Number.POSITIVE_INFINITY, 'over 20 Mbit/s': 20e6 };

/**
 * Measures the time until the first scene is built, against a page that only downloads and decodes the same files. The
 * browser runs without a debugger, which would delay the first request by a tenth of a second.
 */
export async function run(): Promise<void> {
  const folder = mkdtempSync(join(tmpdir(), 'start-'));
  let report: (visits: Visit[]) => void;
  const options: InlineConfig = {
    logLevel: 'error',
    build: { outDir: join(folder, 'game') },
    plugins: [visitedPages((visits) => report(visits))],
  };
  await build(options);
  const headers = { 'Cache-Control': 'no-store' };
  const server = await preview({ ...options, preview: { port: 0, host: 'localhost', headers } });
  const { port } = new URL(server.resolvedUrls!.local[0]!);

  for (const [name, speed] of Object.entries(LINES)) {
    const line = await openLine(Number(port), speed);
    const reported = new Promise<Visit[]>((resolve) => {
      report = resolve;
    });
    const closeBrowser = openBrowser(`http://localhost:${line.port}/visits`, join(folder, name));
    print(name, await reported);
    await closeBrowser();
    line.close();
  }
  await server.close();
  const { time, bytes } = await measureFirstTouch(join(folder, 'phone'));
  console.log(
    `On a phone over 10 Mbit/s: a new player can act after ${(time / 1000).toFixed(1)} s, ` +
      `${(bytes / 1e6).toFixed(1)} MB have to come for it`,
  );
  rmSync(folder, { recursive: true });
}

function openBrowser(address: string, profile: string): () => Promise<unknown> {
  const browser = spawn(findChromium()!, [
    ...chromiumArguments,
    '--headless=new',
    '--no-sandbox',
    '--disable-popup-blocking',
    `--user-data-dir=${profile}`,
    address,
  ]);
  const closed = new Promise((resolve) => browser.on('close', resolve));
  return () => {
    browser.kill();
    return closed;
  };
}

function print(line: string, visits: Visit[]): void {
  const game = median(visits.map((visit) => visit.game));
  const bare = median(visits.map((visit) => visit.bare));
  console.log(
    `${line}: first scene after ${game.toFixed(0)} ms, bare page with the same files ${bare.toFixed(0)} ms` +
      ` (× ${(game / bare).toFixed(2)})`,
  );
}

const readPage = (name: string) => readFileSync(join(import.meta.dirname, 'pages', name), 'utf8');

/** Adds the measuring script to the game's page, and serves the other pages of this benchmark. */
function visitedPages(report: (visits: Visit[]) => void): Plugin {
  return {
    name: 'visited-pages',
    transformIndexHtml: () => [{ tag: 'script', children: readPage('reportStart.js'), injectTo: 'head-prepend' }],
    configurePreviewServer({ middlewares }) {
      for (const name of ['visits', 'bare']) {
        middlewares.use(`/${name}`, (_request, response) => {
          response.setHeader('Content-Type', 'text/html').end(readPage(`${name}.html`));
        });
      }
      middlewares.use('/report', async (request, response) => {
        response.end();
        report(JSON.parse(await text(request)));
      });
    },
  };
}
