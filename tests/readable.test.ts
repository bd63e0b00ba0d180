import { expect, inject, test } from 'vitest';
import { languages } from '../content/pack/catalogue';
import { missionTypes } from '../framework/data/missionTypes';
import { Families } from '../merge/model/families/Families';
import { QuestsConfig } from '../merge/progression/quests/QuestsConfig';
import { launchBrowser, skipPixels, waitFor } from './openGame';
import { bundlesOfLevelWindows, listLevelWindows } from './support/everyLevelWindow';
import { bundlesOfWindows, listWindows, unitsOfWindows } from './support/everyWindow';
import { findTiny } from './support/findTiny';
import { Island } from './support/Island';

/**
 * Smallest letter heights on small phones, in pixels. On an upright one, English texts have their full size; longer
 * translations shrink to fit their boxes.
 */
const screens = [
  { width: 667, height: 375, smallest: 5, english: 5 },
  { width: 390, height: 844, smallest: 6, english: 11 },
];

const wheat = { code: 'wheat', stage: 3 };
const listKinds = (...types: string[]) =>
  Object.values(Families)
    .filter(({ type = '' }) => types.includes(type))
    .flatMap(({ code, units }) => units.map((_, stage) => ({ code, stage })));

/** A pointing hand, a window that ends the game, and one without text. */
const WITHOUT_CHECK = ['Force', 'RestartWindow', 'WaitWindow'];

test('counters and windows have no letters too small to read, in any language', async () => {
  const { page } = await Island.open(unitsOfWindows, { level: 24, energy: 127 });
  await page.evaluate(async (bundles) => {
    await quarvel.windows.fetchLate();
    await new Promise<void>((onSuccess) => quarvel.bundleLoader.loadBundles(bundles, { onSuccess }));
    quarvel.metha.display({ focus: 'reading', action: () => {} });
  }, bundlesOfWindows);
  const calls = await page.evaluateHandle(listWindows, {
    questRecords: Object.entries(QuestsConfig).map(([id, { quest }]) => ({ id, goal: 99, unit: quest.unit ?? wheat })),
    chests: listKinds('chest'),
    missions: missionTypes,
    pages: listKinds('hero', 'resource', 'fruit', 'source').filter(({ stage }) => stage === 0),
  });
  const missing = await page.evaluate((calls) => {
    const opened = calls.map(([name]) => name);
    return Object.keys(Object(quarvel.windows).classes).filter((name) => !opened.includes(name));
  }, calls);
  expect(missing.sort()).toEqual(WITHOUT_CHECK);
  const tiny: string[] = [];
  for (const { width, height, smallest, english } of screens) {
    await page.setViewportSize({ width, height });
    await waitFor(page, () => {
      const scene = quarvel.scenes.runningScene()!;
      return scene.width > scene.height === innerWidth > innerHeight;
    });
    for (const language of languages) {
      const reading = { calls, language, smallest: language === 'en' ? english : smallest };
      tiny.push(...(await page.evaluate(findTiny, reading)));
    }
  }
  expect(tiny).toEqual([]);
});

test('windows of games with levels have no letters too small to read, in any language', async () => {
  const browser = await launchBrowser();
  const { width, height, smallest } = screens[1]!;
  const page = await browser.newPage({ viewport: { width, height } });
  await page.addInitScript(skipPixels);
  await page.goto(`${inject('exampleAddress')}?event=wardrobe`);
  await waitFor(page, () => globalThis.quarvel?.allInitialized, 120_000);
  await page.evaluate(async (bundles) => {
    await quarvel.windows.fetchLate();
    await new Promise<void>((onSuccess) => quarvel.bundleLoader.loadBundles(bundles, { onSuccess }));
  }, bundlesOfLevelWindows);
  const calls = await page.evaluateHandle(listLevelWindows, missionTypes);
  const tiny: string[] = [];
  for (const language of languages) tiny.push(...(await page.evaluate(findTiny, { calls, language, smallest })));
  expect(tiny).toEqual([]);
  await browser.close();
});
