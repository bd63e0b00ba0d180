import type { CDPSession, Page } from 'playwright-core';
import type * as IslandPage from './pages/island';
import type { Motion } from './pages/island';
import { median } from './support/median';
import { openFullIsland } from './support/openFullIsland';

/** Exports of the page's module, available in the page. */
declare const bench: typeof IslandPage;

const ROUNDS = 5;
const FRAMES = 240;
const MINUTES = 10;
/** Names of Chromium's CPU clocks: the page's main thread, and its scripts alone. */
const CLOCKS = { 'main thread': 'TaskDuration', 'scripts alone': 'ScriptDuration' };

/** Measures the full island: frame times against the bare renderer with the same sprites, and memory during play. */
export async function run(): Promise<void> {
  const { page, close } = await openFullIsland();
  try {
    console.log(await page.evaluate(() => bench.describe()));
    const clock = await page.context().newCDPSession(page);
    await clock.send('Performance.enable', { timeDomain: 'threadTicks' });
    await compare(page, clock, 'rest');
    console.log(`rest: drawn ${await page.evaluate(() => bench.countDrawnFrames())} times a second`);
    await compare(page, clock, 'scroll');
    await page.evaluate(() => bench.pickUp());
    await compare(page, clock, 'drag');
    await page.evaluate(() => bench.putDown());
    await play(page, clock);
  } finally {
    await close();
  }
}

async function compare(page: Page, clock: CDPSession, motion: Motion): Promise<void> {
  await page.evaluate((motion) => bench.watch(motion), motion);
  const times = { game: [] as number[][], bare: [] as number[][] };
  for (let round = 0; round < ROUNDS; round++) {
    for (const drawer of ['game', 'bare'] as const) {
      const start = await readClocks(clock);
      await page.evaluate((live) => bench.live(...live), [drawer, motion, FRAMES] as const);
      const end = await readClocks(clock);
      times[drawer].push(end.map((time, i) => (time - start[i]!) / FRAMES));
    }
  }
  const lines = Object.keys(CLOCKS).map((name, i) => {
    const [game, bare] = [times.game, times.bare].map((rounds) => median(rounds.map((round) => round[i]!)));
    return `${name} ${game!.toFixed(3)} ms a frame, bare renderer ${bare!.toFixed(3)} ms (× ${(game! / bare!).toFixed(2)})`;
  });
  console.log(`${motion}: ${lines.join('; ')}`);
}

/** Returns the CPU time of each clock in milliseconds. Other processes of the machine don't count. */
async function readClocks(session: CDPSession): Promise<number[]> {
  const { metrics } = await session.send('Performance.getMetrics');
  return Object.values(CLOCKS).map((clock) => 1000 * metrics.find(({ name }) => name === clock)!.value);
}

/** Length of the memory test, in minutes of game time. */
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
