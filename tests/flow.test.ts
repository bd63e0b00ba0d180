import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { openGame, openPage, waitFor } from './openGame';
import { Island } from './support/Island';

/** Returns the canvas rectangle in pixels of the page, and the ratio of the scene. */
const readLayout = (page: Page) =>
  page.evaluate(() => {
    const { left, top, width, height } = document.getElementById('gameCanvas')!.getBoundingClientRect();
    const scene = quarvel.scenes.runningScene()!;
    return { left, top, width, height, ratio: scene.width / scene.height };
  });

const freePlayer = (page: Page) =>
  page.evaluate(() => {
    quarvel.metha.distract({ focus: 'test', action: () => {} });
  });

test.each([
  { name: 'lying', width: 1334, height: 750, left: 0 },
  { name: 'very wide', width: 2000, height: 500, left: 269 },
  { name: 'upright', width: 500, height: 900, left: 0 },
])('the game fills a $name window without being stretched', async ({ width, height, left }) => {
  const page = await openGame({ width, height });
  const layout = await readLayout(page);
  expect(layout).toMatchObject({ left, top: 0, height });
  expect(layout.width).toBeCloseTo(width - 2 * left, -0.5);
  expect(layout.ratio).toBeCloseTo(layout.width / layout.height, 2);
});

test('a wide window shows images beside the game, and a phone held the wrong way a request to turn it', async () => {
  const page = await openGame({ width: 2000, height: 500 });
  const sides = await page.evaluate(() =>
    ['LeftBg', 'RightBg'].map((id) => {
      const { offsetLeft, offsetWidth, style } = document.getElementById(id)!;
      return [offsetLeft, offsetWidth, style.backgroundImage.includes('_bg')];
    }),
  );
  expect(sides).toEqual([
    [0, 270, true],
    [1730, 270, true],
  ]);
  await page.evaluate(() => {
    // Only a phone's browser asks to turn the device, not the app.
    quarvel.config.isNative = false;
    Object.defineProperty(navigator, 'userAgent', { value: 'Android Mobile' });
  });
  const isAskedToTurn = () => page.getByText('Please turn your device').isVisible();
  await page.setViewportSize({ width: 900, height: 500 });
  await waitFor(page, () => document.getElementById('gameCanvas')!.offsetWidth === 900);
  expect(await isAskedToTurn()).toBe(false);
  await page.setViewportSize({ width: 500, height: 900 });
  await waitFor(page, () => !document.getElementById('RotatePhone')!.hidden);
  expect(await isAskedToTurn()).toBe(true);
});

test('the scene and its window fit after the device turns during a change of scenes', async () => {
  const page = await openGame();
  await freePlayer(page);
  await page.evaluate(() => {
    quarvel.metha.gotoMainScene(() => quarvel.metha.freeFocus('test'));
  });
  await page.setViewportSize({ width: 600, height: 1000 });
  await waitFor(page, () => quarvel.metha.focus !== 'test');
  await expect.poll(async () => (await readLayout(page)).ratio).toBeCloseTo(0.6, 2);

  await waitFor(page, () => quarvel.metha.isFocused());
  await page.evaluate(() => void quarvel.windows.open('ErrorWindow', 'Hello'));
  await page.setViewportSize({ width: 1200, height: 700 });
  const readWidth = () => page.evaluate(() => quarvel.windows.currentWindow()!.getGlobalBoundingBox().width);
  await expect.poll(readWidth).toBeCloseTo((1334 * 1200) / 700, -1);
});

test('a blocking download that fails offers a restart', async () => {
  const page = await openGame();
  await page.route('**/battle/**', (route) => route.abort());
  await freePlayer(page);
  await page.evaluate(() => quarvel.bundleLoader.loadBundle('battle', { blocked: true }));
  await waitFor(page, () => quarvel.windows.currentWindow()?.name === 'RestartWindow');
});

test('the languages window covers the settings, although its code loads later', async () => {
  const page = await openGame();
  await freePlayer(page);
  await page.evaluate(() => void quarvel.windows.open('SettingsWindow'));
  await waitFor(page, () => quarvel.windows.currentWindow()?.name === 'settingswindow');
  await page.evaluate(() => void quarvel.windows.open('LanguagesWindow'));
  await waitFor(page, () => quarvel.windows.currentWindow()?.name === 'languageswindow');
  expect(await page.evaluate(() => quarvel.windows.list.map(({ visible }) => visible))).toEqual([false, true]);
});

test('the game uses the device’s language until the player chooses one, and keeps the choice after a reload', async () => {
  const page = await openPage({ prepare: "Object.defineProperty(navigator, 'language', { value: 'fr-CA' })" });
  const files: string[] = [];
  page.on('request', (request) => files.push(request.url()));
  const listTexts = () =>
    page.evaluate(() => {
      const texts: string[] = [document.documentElement.lang];
      quarvel.scenes.runningScene()?.runForAllChildren((node) => {
        const { text } = node as { text?: unknown };
        if (typeof text === 'string' && node.isDisplayed()) texts.push(text);
      });
      return texts.join('|');
    });
  await expect.poll(listTexts).toMatch(/^fr\|.*Bienvenue à Hollowmere/s);
  await page.evaluate(() => {
    quarvel.metha.distract({ focus: 'test', action: () => void quarvel.windows.open('LanguagesWindow') });
  });
  await new Island(page).press('messages:ja');
  await expect.poll(listTexts).toMatch(/^ja\|.*ホロウミアへようこそ/s);
  expect(await listTexts()).not.toMatch(/Bienvenue|Langue/);
  await page.reload();
  await expect.poll(listTexts).toMatch(/^ja\|.*ホロウミアへようこそ/s);
  // Bundles of other languages aren't downloaded.
  expect(files.filter((file) => /language_(?!fr|ja)/.test(file))).toEqual([]);
});
