import type { CDPSession, Page } from 'playwright-core';
import type { Drawer } from '../pages/BareScene';
import { median } from './median';

/** Exports of the page's module, available in the page. */
declare const bench: {
  watch(motion: string): Promise<void>;
  live(drawer: Drawer, motion: string, frames: number): Promise<void>;
};

const ROUNDS = 5;
const FRAMES = 240;
/** Names of Chromium's CPU clocks: the page's main thread, and its scripts alone. */
const CLOCKS = { 'main thread': 'TaskDuration', 'scripts alone': 'ScriptDuration' };

/** Opens the clocks that `compareFrames` reads. */
export async function openClocks(page: Page): Promise<CDPSession> {
  const clock = await page.context().newCDPSession(page);
  await clock.send('Performance.enable', { timeDomain: 'threadTicks' });
  return clock;
}

/** Prints the CPU time of the game's frames beside that of the bare renderer with the same sprites. */
export async function compareFrames(page: Page, clock: CDPSession, motion: string): Promise<void> {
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
