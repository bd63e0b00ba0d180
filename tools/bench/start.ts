import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type Browser, chromium, type Page } from 'playwright-core';
import { build, preview } from 'vite';
import { chromiumArguments, findChromium } from '../chromium.mjs';

const RUNS = 5;

/**
 * How long it takes until the first scene stands, ready behind its curtain, beside what the same files take a page that
 * does nothing with them.
 */
export async function run(): Promise<void> {
  const outDir = mkdtempSync(join(tmpdir(), 'start-'));
  await build({ logLevel: 'error', build: { outDir } });
  const server = await preview({ logLevel: 'error', build: { outDir }, preview: { port: 0, host: 'localhost' } });
  const address = server.resolvedUrls!.local[0]!;
  const browser = await chromium.launch({ executablePath: findChromium(), args: chromiumArguments });
  try {
    const game: number[] = [];
    const bare: number[] = [];
    for (let i = 0; i < RUNS; i++) {
      const { time, files } = await openGame(browser, address);
      game.push(time);
      bare.push(await openBarePage(browser, address, files));
    }
    const ratio = median(game) / median(bare);
    console.log(
      `first scene after ${median(game).toFixed(0)} ms, bare page with the same files ${median(bare).toFixed(0)} ms` +
        ` (× ${ratio.toFixed(2)})`,
    );
  } finally {
    await browser.close();
    await server.close();
    rmSync(outDir, { recursive: true });
  }
}

/** Each visit is a player's first: nothing is in the browser's memory. */
async function openGame(browser: Browser, address: string): Promise<{ time: number; files: string[] }> {
  const context = await browser.newContext({ viewport: { width: 1334, height: 750 } });
  const page = await context.newPage();
  await openUntil(page, address, 'scene built');
  const result = await page.evaluate(() => {
    const time = performance.getEntriesByName('scene built')[0]!.startTime;
    const loads = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    const files = loads.filter(({ name, responseEnd }) => name.startsWith('http') && responseEnd <= time);
    return { time, files: files.map(({ name }) => name) };
  });
  await context.close();
  return result;
}

async function openBarePage(browser: Browser, address: string, files: string[]): Promise<number> {
  const context = await browser.newContext();
  const page = await context.newPage();
  await page.route('**/bare*', (route) => route.fulfill({ path: join(import.meta.dirname, 'pages/bare.html') }));
  await openUntil(page, `${address}bare#${encodeURIComponent(JSON.stringify(files))}`, 'decoded');
  const time = await page.evaluate(() => performance.getEntriesByName('decoded')[0]!.startTime);
  await context.close();
  return time;
}

/** The page tells when it has come so far. Who asks it again and again takes its time, and passes for a player's touch. */
async function openUntil(page: Page, address: string, mark: string): Promise<void> {
  await page.addInitScript((name) => {
    // Under a test's eyes the first line that a page logs takes a tenth of a second.
    console.log = () => {};
    new PerformanceObserver((list) => {
      if (list.getEntriesByName(name).length > 0) console.info(name);
    }).observe({ entryTypes: ['mark'] });
  }, mark);
  const reached = page.waitForEvent('console', { predicate: (message) => message.text() === mark });
  await page.goto(address);
  await reached;
}

const median = (numbers: number[]) => [...numbers].sort((a, b) => a - b)[Math.floor(numbers.length / 2)]!;
