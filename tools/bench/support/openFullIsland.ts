import { composeLevel } from '../../../content/island/composeLevel';
import { Forces } from '../../../framework/flow/forces/Forces';
import { Families } from '../../../merge/model/families/Families';
import { FogsConfig } from '../../../merge/progression/fog/FogsConfig';
import { knownEverything } from '../../../tests/support/knownEverything';
import type * as IslandPage from '../pages/island';
import { type OpenPage, openPage } from './openPage';

/** Exports of the page's module, available in the page. */
declare const bench: typeof IslandPage;

/** Opens a game with all land open and all initial units, at rest and zoomed out. */
export async function openFullIsland(): Promise<OpenPage> {
  const { page, address, close } = await openPage(1334, 750);
  await page.addInitScript((entries) => {
    for (const [key, record] of entries) localStorage.setItem(`hollowmere_nosocial${key}`, JSON.stringify(record));
  }, Object.entries(fullIsland()));
  await page.goto(address);
  await page.evaluate(async () => {
    const path = '/tools/bench/pages/island.ts';
    Object.assign(window, { bench: await import(path) });
  });
  await page.waitForFunction(() => bench.isReady());
  await page.evaluate(() => bench.showIsland());
  return { page, close };
}

/** Returns the records of local storage. */
function fullIsland(): Record<string, unknown> {
  const units = composeLevel().field.filter(({ code }) => Families[code]);
  return {
    '': { id: '__tester', gold: 1000, level: 40, exp: 0, registered: Date.now() },
    // No pointing hand holds the focus until a tap.
    _forces: [Forces.DAILY_TASKS_FORCE.id],
    _level_0x0: {
      ...knownEverything(),
      fogs: Object.keys(FogsConfig),
      coins: 100,
      wands: 0,
      harvested: {},
    },
    ...Object.fromEntries(units.map(({ x, y, ...record }) => [`_map${x}_${y}`, record])),
  };
}
