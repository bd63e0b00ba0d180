import { readFileSync } from 'node:fs';
import { extname, join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { chromium, type Page } from 'playwright-core';
import { build, type InlineConfig, type Plugin, preview } from 'vite';
import type { Merge } from '../../../merge/model/Merge';
import { chromiumArguments, findChromium } from '../../chromium.mjs';
import { median } from './median';
import { openLine } from './openLine';

const RUNS = 3;
/** A mid-range phone: four times slower than this machine, on an average mobile connection. */
const PHONE = { width: 375, height: 667, slowness: 4, bitsPerSecond: 10e6, latencyMs: 50 };
const TEXT_TYPES: Record<string, string> = { '.js': 'text/javascript', '.json': 'application/json' };

/** Measures when a new player on a phone is shown the first move, and the bytes loaded for the first scene. */
export async function measureFirstTouch(folder: string): Promise<{ time: number; bytes: number }> {
  // The test build has globals that the measurement reads.
  const options: InlineConfig = { mode: 'test', logLevel: 'error', build: { outDir: folder } };
  await build(options);
  const server = await preview({
    ...options,
    plugins: [compressedTexts(folder)],
    preview: { port: 0, host: 'localhost', headers: { 'Cache-Control': 'no-store' } },
  });
  const { port } = new URL(server.resolvedUrls!.local[0]!);
  const line = await openLine(Number(port), PHONE.bitsPerSecond, PHONE.latencyMs);
  const browser = await chromium.launch({ executablePath: findChromium(), args: chromiumArguments });
  const visits: { time: number; bytes: number }[] = [];
  for (let run = 0; run < RUNS; run++) {
    const page = await browser.newPage({ viewport: PHONE, hasTouch: true });
    visits.push(await visit(page, `http://localhost:${line.port}`));
    await page.close();
  }
  await browser.close();
  line.close();
  await server.close();
  return { time: median(visits.map(({ time }) => time)), bytes: median(visits.map(({ bytes }) => bytes)) };
}

/** The debugger's own network limits aren't used: with them, the browser stops the page at its first request. */
async function visit(page: Page, address: string): Promise<{ time: number; bytes: number }> {
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: PHONE.slowness });
  await page.goto(address, { waitUntil: 'commit' });
  const waitFor = (condition: () => unknown) => page.waitForFunction(condition, undefined, { polling: 50, timeout: 0 });
  await waitFor(() => performance.getEntriesByName('scene built').length);
  // Later downloads aren't needed for the first scene.
  const bytes = await page.evaluate(() =>
    performance
      .getEntriesByType('resource')
      .reduce((sum, file) => sum + (file as PerformanceResourceTiming).encodedBodySize, 0),
  );
  const now = await waitFor(
    () => (globalThis.Game?.currentGame as Merge | undefined)?.advice?.hintActive && performance.now(),
  );
  return { time: Number(await now.jsonValue()), bytes };
}

/** Serves scripts and documents compressed, like a public server. */
function compressedTexts(folder: string): Plugin {
  return {
    name: 'compressed-texts',
    configurePreviewServer({ middlewares }) {
      middlewares.use((request, response, next) => {
        const path = new URL(request.url!, 'http://localhost').pathname;
        const type = TEXT_TYPES[extname(path)];
        if (!type) return next();
        response.writeHead(200, { 'Content-Type': type, 'Content-Encoding': 'gzip' });
        response.end(gzipSync(readFileSync(join(folder, path))));
      });
    },
  };
}
