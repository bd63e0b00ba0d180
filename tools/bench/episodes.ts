import { rangeArray } from '../../framework/core/rangeArray';
import type * as EpisodesPage from './pages/episodes';
import { compareFrames, openClocks } from './support/compareFrames';
import { median } from './support/median';
import { openPage } from './support/openPage';

/** Exports of the page's module, available in the page. */
declare const bench: typeof EpisodesPage;

/** Milliseconds of a frame at 60 frames a second. */
const FRAME = 1000 / 60;

/** Records of a player who knows the hints and is too new for missions: neither takes the focus. */
const player = {
  '': { id: '__tester', gold: 100, episode: 0, level: 2, registered: Date.now() },
  _forces: rangeArray(0, 99),
};

/** Measures the map of the example game with many episodes: its frames while it scrolls, and while pages turn. */
export async function run(): Promise<void> {
  const { page, address, close } = await openPage(1334, 750);
  try {
    await page.addInitScript((entries) => {
      for (const [key, record] of entries) localStorage.setItem(`stones_nosocial${key}`, JSON.stringify(record));
    }, Object.entries(player));
    await page.goto(`${address}stones.html`);
    await page.evaluate(async () => {
      const path = '/tools/bench/pages/episodes.ts';
      Object.assign(window, { bench: await import(path) });
    });
    await page.waitForFunction(() => bench.isReady());
    await page.evaluate(() => bench.showMap());
    console.log(await page.evaluate(() => bench.describe()));
    const clock = await openClocks(page);
    await compareFrames(page, clock, 'rest');
    await compareFrames(page, clock, 'scroll');
    const times = await page.evaluate(() => bench.turnPages());
    const late = times.filter((time) => time > FRAME).length;
    console.log(
      `turning pages: ${median(times).toFixed(2)} ms a frame, the longest ${Math.max(...times).toFixed(1)} ms, ` +
        `${late} of ${times.length} too late for 60 frames a second`,
    );
  } finally {
    await close();
  }
}
