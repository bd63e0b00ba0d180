import type { Browser, BrowserContext, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, inject, test } from 'vitest';
import type { LevelView } from '../framework/levels/map/views/LevelView';
import type { Button } from '../framework/ui/buttons/Button';
import type { Window } from '../framework/ui/window/Window';
import { launchBrowser, waitFor } from './openGame';
import type { Stones } from './stones/Stones';

const START_TIMEOUT_MS = 120_000;

let browser: Browser;

beforeAll(async () => {
  browser = await launchBrowser();
});
afterAll(() => browser?.close());

const isWindowOpen = () => quarvel.windows.currentWindow()?.initializedSuccess;
const isPlaying = () => levels.currentGame && !levels.currentGame.outcome && quarvel.metha.focus === false;

async function openMap(context: BrowserContext): Promise<Page> {
  const page = await context.newPage();
  await page.goto(inject('exampleAddress'));
  await waitFor(page, () => globalThis.quarvel?.allInitialized && quarvel.metha.focus === false, START_TIMEOUT_MS);
  // New players have unlimited lives for some hours.
  await page.evaluate(() => quarvel.tempGoods.resetGood(1));
  return page;
}

const readState = (page: Page) =>
  page.evaluate(() => ({ lives: quarvel.lives!.amount, gold: quarvel.user.gold, level: quarvel.user.level }));

/** Taps the player's next level on the map. */
async function tapLevel(page: Page): Promise<void> {
  const { x, y } = await page.evaluate(() => {
    const scene = quarvel.scenes.runningScene()!;
    const buttons: LevelView[] = [];
    scene.runForAllChildren((node) => {
      if ((node as LevelView).level?.isCurrentLevel()) buttons.push(node as LevelView);
    });
    const place = buttons[0]!.parent!.convertToWorldSpace(buttons[0]!.getPosition());
    return { x: (place.x * innerWidth) / scene.width, y: (1 - place.y / scene.height) * innerHeight };
  });
  await page.mouse.click(x, y);
}

/** Presses the main button of the window that is open or about to open. */
async function pressButtonOf(page: Page, name: string): Promise<void> {
  await waitFor(page, isWindowOpen);
  const opened = await page.evaluate(() => {
    const window = quarvel.windows.currentWindow() as Window;
    (window.buttons!.children[0] as Button).action();
    return window.name;
  });
  expect(opened).toBe(name);
}

/** Removes all stones. Returns the player's state right after the last tap. */
const win = (page: Page) =>
  page.evaluate(() => {
    const game = levels.currentGame as Stones;
    while (!game.field.isEmpty) {
      game.moves = 2;
      game.tap({ column: game.field.columns.findIndex(({ length }) => length > 0), row: 0 });
    }
    return { lives: quarvel.lives!.amount, gold: quarvel.user.gold, level: quarvel.user.level };
  });

test('a lost level costs a life, and a won one pays exactly once, also when the page is killed before its window', async () => {
  const context = await browser.newContext({ viewport: { width: 1334, height: 750 } });
  const first = await openMap(context);
  const { gold } = await readState(first);
  await tapLevel(first);
  await waitFor(first, isPlaying);
  await first.evaluate(() => levels.currentGame!.lose());
  await pressButtonOf(first, 'losewindow');
  await waitFor(first, isPlaying);
  expect(await readState(first)).toEqual({ lives: 3, gold, level: 0 });
  const won = await win(first);
  expect(won).toEqual({ lives: 4, gold: gold + 10, level: 1 });
  await first.close();

  const second = await openMap(context);
  expect(await readState(second)).toEqual(won);
  await tapLevel(second);
  await pressButtonOf(second, 'levelstartwindow');
  await waitFor(second, isPlaying);
  await win(second);
  await pressButtonOf(second, 'victorywindow');
  await waitFor(second, isPlaying);
  expect(await readState(second)).toEqual({ lives: 3, gold: gold + 20, level: 2 });
});
