import { type CDPSession, chromium, type Page } from 'playwright-core';
import { createServer } from 'vite';
import { composeLevel } from '../../content/island/composeLevel';
import { Families } from '../../merge/model/families/Families';
import { FogsConfig } from '../../merge/progression/fog/FogsConfig';
import { chromiumArguments, findChromium } from '../chromium.mjs';
import type * as IslandPage from './pages/island';
import type { Motion } from './pages/island';

/** The page's module, inside the page. */
declare const bench: typeof IslandPage;

const ROUNDS = 3;
const FRAMES = 60;

/** What a frame of the full island costs at the farthest zoom, beside the bare renderer with the same pictures. */
export async function run(): Promise<void> {
  const server = await createServer({ logLevel: 'error', server: { port: 0, host: 'localhost', hmr: false } });
  await server.listen();
  const browser = await chromium.launch({ executablePath: findChromium(), args: chromiumArguments });
  try {
    const page = await browser.newPage({ viewport: { width: 1334, height: 750 } });
    page.on('pageerror', (error) => console.error(error.message));
    await page.addInitScript((entries) => {
      for (const [key, record] of entries) localStorage.setItem(`hollowmere_nosocial${key}`, JSON.stringify(record));
    }, Object.entries(fullIsland()));
    await page.goto(server.resolvedUrls!.local[0]!);
    await page.evaluate(async () => {
      const path = '/tools/bench/pages/island.ts';
      Object.assign(window, { bench: await import(path) });
    });
    await page.waitForFunction(() => bench.isReady());
    console.log(await page.evaluate(() => bench.showIsland()));
    const clock = await page.context().newCDPSession(page);
    await clock.send('Performance.enable', { timeDomain: 'threadTicks' });
    await compare(page, clock, 'rest');
    await compare(page, clock, 'scroll');
    await page.evaluate(() => bench.pickUp());
    await compare(page, clock, 'drag');
    await page.evaluate(() => bench.putDown());
  } finally {
    await browser.close();
    await server.close();
  }
}

/** What the device of a player holds who has conquered all land and used none of it. */
function fullIsland(): Record<string, unknown> {
  const units = composeLevel().field.filter(({ code }) => Families[code]);
  const opened = Object.fromEntries(Object.values(Families).map(({ code, units }) => [code, 2 ** units.length - 1]));
  return {
    '': { id: '__tester', gold: 1000, level: 40, exp: 0, registered: Date.now() },
    _level_0x0: { unitsLibrary: { opened }, fogs: Object.keys(FogsConfig), coins: 100, wands: 0, harvested: {} },
    ...Object.fromEntries(units.map(({ x, y, ...record }) => [`_map${x}_${y}`, record])),
  };
}

async function compare(page: Page, clock: CDPSession, motion: Motion): Promise<void> {
  await page.evaluate(([motion, frames]) => bench.watch(motion, frames), [motion, FRAMES] as const);
  const times = { game: 0, bare: 0 };
  for (let round = 0; round < ROUNDS; round++) {
    for (const drawer of ['game', 'bare'] as const) {
      const start = await readScriptTime(clock);
      await page.evaluate((live) => bench.live(...live), [drawer, motion, FRAMES] as const);
      times[drawer] += ((await readScriptTime(clock)) - start) / ROUNDS / FRAMES;
    }
  }
  const { game, bare } = times;
  const ratio = (game / bare).toFixed(2);
  console.log(`${motion}: ${game.toFixed(3)} ms a frame, bare renderer ${bare.toFixed(3)} ms (× ${ratio})`);
}

/** Milliseconds that the page's scripts have really worked, whatever else the machine was doing. */
async function readScriptTime(clock: CDPSession): Promise<number> {
  const { metrics } = await clock.send('Performance.getMetrics');
  return 1000 * metrics.find(({ name }) => name === 'ScriptDuration')!.value;
}
