import { chromium, type Page } from 'playwright-core';
import { createServer } from 'vite';
import { composeLevel } from '../../content/island/composeLevel';
import { Families } from '../../merge/model/families/Families';
import { FogsConfig } from '../../merge/progression/fog/FogsConfig';
import { chromiumArguments, findChromium } from '../chromium.mjs';
import type * as IslandPage from './pages/island';

/** The page's module, inside the page. */
declare const bench: typeof IslandPage;

/** The game of a player who has conquered all land and used none of it, standing still at the farthest zoom. */
export async function openFullIsland(): Promise<{ page: Page; close(): Promise<void> }> {
  const server = await createServer({ logLevel: 'error', server: { port: 0, host: 'localhost', hmr: false } });
  await server.listen();
  const browser = await chromium.launch({ executablePath: findChromium(), args: chromiumArguments });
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
  await page.evaluate(() => bench.showIsland());
  const close = async () => {
    await browser.close();
    await server.close();
  };
  return { page, close };
}

/** What the player's device holds. */
function fullIsland(): Record<string, unknown> {
  const units = composeLevel().field.filter(({ code }) => Families[code]);
  const opened = Object.fromEntries(Object.values(Families).map(({ code, units }) => [code, 2 ** units.length - 1]));
  return {
    '': { id: '__tester', gold: 1000, level: 40, exp: 0, registered: Date.now() },
    _level_0x0: { unitsLibrary: { opened }, fogs: Object.keys(FogsConfig), coins: 100, wands: 0, harvested: {} },
    ...Object.fromEntries(units.map(({ x, y, ...record }) => [`_map${x}_${y}`, record])),
  };
}
