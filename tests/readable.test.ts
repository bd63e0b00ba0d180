import { expect, test } from 'vitest';
import { languages } from '../content/pack/catalogue';
import type { Node } from '../engine';
import { missionTypes } from '../framework/data/missionTypes';
import type { ImageFont } from '../framework/ui/text/ImageFont';
import type { LabelTTF } from '../framework/ui/text/LabelTTF';
import type { Window } from '../framework/ui/window/Window';
import { Families } from '../merge/model/families/Families';
import { QuestsConfig } from '../merge/progression/quests/QuestsConfig';
import { waitFor } from './openGame';
import { bundlesOfWindows, listWindows, unitsOfWindows, type WindowCall } from './support/everyWindow';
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

interface Reading {
  calls: WindowCall[];
  language: string;
  smallest: number;
}

/** Runs in the page. Returns all texts of the counters and of each window that are too small. */
async function findTiny({ calls, language, smallest }: Reading): Promise<string[]> {
  const { windows, scenes, settings } = quarvel;
  settings.language = language;
  await new Promise<void>((resolve) => Messages.preload(language, resolve));
  const scene = scenes.runningScene()!;
  const tiny = new Set<string>();
  const read = (name: string, root: Node, { window: frame, windowScale = 1 }: Partial<Window> = {}) =>
    root.runForAllChildren((node) => {
      const label = node as LabelTTF | ImageFont;
      const text = label.getString?.();
      if (!text) return;
      // The size of an image font includes the node's scale. The frame's own scale is still growing.
      let size = label.getFontSize() * ('text' in label ? label.scaleX : 1);
      let isGrowing = node.scaleX < 1 && node.numberOfRunningActions > 0;
      for (let at = node.parent; at && at !== root.parent; at = at.parent) {
        size *= at === frame ? windowScale : at.scaleX;
        isGrowing ||= at !== frame && at.scaleX < 1 && at.numberOfRunningActions > 0;
      }
      const height = (0.7 * size * innerWidth) / scene.width;
      if (!isGrowing && height < smallest) tiny.add(`${language} ${name}: ${text} (${height.toFixed(1)})`);
    });
  read('counters', scene.upMenuBar!);
  for (const [name, ...args] of calls) {
    windows.open(name, ...args);
    const window = windows.currentWindow() as Window;
    while (!window.initializedSuccess) await new Promise((resolve) => setTimeout(resolve, 10));
    read(name, window, window);
    for (const open of [...windows.list]) {
      windows.delete(open);
      open.removeFromParent();
    }
  }
  return [...tiny];
}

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
