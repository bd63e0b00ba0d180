import type { CDPSession, Page } from 'playwright-core';
import type * as IslandPage from './pages/island';
import type { Motion } from './pages/island';
import { median } from './support/median';
import { openFullIsland } from './support/openFullIsland';

/** The page's module, inside the page. */
declare const bench: typeof IslandPage;

const ROUNDS = 5;
const FRAMES = 240;
const MINUTES = 10;
/** What the page's main thread works in all, and the part of it that is the page's own code. */
const CLOCKS = { 'main thread': 'TaskDuration', 'scripts alone': 'ScriptDuration' };

/** What the full island costs: a frame, beside the bare renderer with the same pictures, and memory while it is played. */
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

/** Milliseconds by each of the clocks that were really worked, whatever else the machine was doing. */
async function readClocks(session: CDPSession): Promise<number[]> {
  const { metrics } = await session.send('Performance.getMetrics');
  return Object.values(CLOCKS).map((clock) => 1000 * metrics.find(({ name }) => name === clock)!.value);
}

/** Minutes of the game's time. */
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
