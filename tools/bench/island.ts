import { chromium } from 'playwright-core';
import { createServer } from 'vite';
import { chromiumArguments, findChromium } from '../chromium.mjs';
import type * as IslandPage from './pages/island';

/** The page's module, inside the page. */
declare const bench: typeof IslandPage;

/** A page that is closed off from all others may look at a clock that is fine enough. */
const fineClock = { 'Cross-Origin-Opener-Policy': 'same-origin', 'Cross-Origin-Embedder-Policy': 'require-corp' };

/** What a frame of the full island costs at the farthest zoom, beside the bare renderer with the same pictures. */
export async function run(): Promise<void> {
  const server = await createServer({
    logLevel: 'error',
    server: { port: 0, host: 'localhost', hmr: false, headers: fineClock },
  });
  await server.listen();
  const browser = await chromium.launch({ executablePath: findChromium(), args: chromiumArguments });
  try {
    const page = await browser.newPage({ viewport: { width: 1334, height: 750 } });
    page.on('pageerror', (error) => console.error(error.message));
    await page.goto(server.resolvedUrls!.local[0]!);
    await page.evaluate(async () => {
      const path = '/tools/bench/pages/island.ts';
      Object.assign(window, { bench: await import(path) });
    });
    await page.waitForFunction(() => bench.isShown());
    console.log(await page.evaluate(() => bench.showIsland()));
    report('at rest', await page.evaluate(() => bench.atRest()));
    report('scrolling', await page.evaluate(() => bench.whileScrolling()));
  } finally {
    await browser.close();
    await server.close();
  }
}

function report(name: string, { game, bare, drawCalls }: { game: number; bare: number; drawCalls: number }): void {
  const ratio = (game / bare).toFixed(2);
  console.log(
    `${name}: ${game.toFixed(3)} ms a frame, bare renderer ${bare.toFixed(3)} ms in ${drawCalls} draw calls (× ${ratio})`,
  );
}
