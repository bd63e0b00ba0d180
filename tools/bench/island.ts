import type { CDPSession, Page } from 'playwright-core';
import type * as IslandPage from './pages/island';
import { compareFrames, openClocks } from './support/compareFrames';
import { openFullIsland } from './support/openFullIsland';

/** Exports of the page's module, available in the page. */
declare const bench: typeof IslandPage;

/** Length of the memory test, in minutes of game time. */
const MINUTES = 10;

/** Measures the full island: frame times against the bare renderer with the same sprites, and memory during play. */
export async function run(): Promise<void> {
  const { page, close } = await openFullIsland();
  try {
    console.log(await page.evaluate(() => bench.describe()));
    const clock = await openClocks(page);
    await compareFrames(page, clock, 'rest');
    console.log(`rest: drawn ${await page.evaluate(() => bench.countDrawnFrames())} times a second`);
    await compareFrames(page, clock, 'scroll');
    await page.evaluate(() => bench.pickUp());
    await compareFrames(page, clock, 'drag');
    await page.evaluate(() => bench.putDown());
    await play(page, clock);
  } finally {
    await close();
  }
}

async function play(page: Page, memory: CDPSession): Promise<void> {
  const sizes: string[] = [];
  for (let minute = 0; minute < MINUTES; minute++) {
    await page.evaluate(() => bench.playMinute());
    await memory.send('HeapProfiler.collectGarbage');
    const { usedSize } = await memory.send('Runtime.getHeapUsage');
    sizes.push((usedSize / 1e6).toFixed(1));
  }
  console.log(`play: ${sizes[1]} MB in use after two minutes, ${sizes.at(-1)} MB after ${MINUTES}`);
}
