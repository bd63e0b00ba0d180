import type { Browser, BrowserContext, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, inject, test } from 'vitest';
import type { Node } from '../engine';
import { ONE_HOUR } from '../framework/core/time/durations';
import type { BoostersBefore } from '../framework/levels/boosters/BoostersBefore';
import type { LevelView } from '../framework/levels/map/views/LevelView';
import type { TileButton } from '../framework/store/views/TileButton';
import type { UseGoldButton } from '../framework/store/views/UseGoldButton';
import type { Button } from '../framework/ui/buttons/Button';
import type { Window } from '../framework/ui/window/Window';
import type { Stones } from '../games/stones/Stones';
import type { StonesScene } from '../games/stones/views/StonesScene';
import { calcResultTimeout } from './calcResultTimeout.mjs';
import { launchBrowser, skipPixels, waitFor } from './openGame';
import { CupServer } from './support/CupServer';
import { countScenes } from './support/countScenes';
import { crash } from './support/crash';
import { GameServer } from './support/GameServer';

const START_TIMEOUT_MS = 120_000;
/** Number of levels whose pages are killed: fewer than in `kills.test.ts`, because each needs three starts. */
const KILLS = Math.ceil(Number(process.env.KILLS ?? 4) / 10);

let browser: Browser;

beforeAll(async () => {
  browser = await launchBrowser();
});
afterAll(() => browser?.close());

const isWindowOpen = () => quarvel.windows.currentWindow()?.initializedSuccess;
/** True when the player can play. A free focus isn't enough: it is also free for a moment before the level's intro. */
const isPlaying = () =>
  levels.currentGame &&
  !levels.currentGame.outcome &&
  quarvel.metha.focus === false &&
  !quarvel.scenes.runningScene()!.needDisplayIntro;

async function openDevice(): Promise<BrowserContext> {
  const context = await browser.newContext({ viewport: { width: 1334, height: 750 } });
  await context.addInitScript(skipPixels);
  // Prevents windows that open with a low probability.
  await context.addInitScript(() => {
    const draw = Math.random;
    Math.random = () => (1 + draw()) / 2;
  });
  return context;
}

/** Opens the game and closes the windows before the map. Adds their names to `seen`. */
async function openMap(
  context: BrowserContext,
  seen: string[] = [],
  address = inject('exampleAddress'),
): Promise<Page> {
  const page = await context.newPage();
  await page.goto(address);
  await waitFor(page, () => globalThis.quarvel?.allInitialized, START_TIMEOUT_MS);
  seen.push(...(await closeWindows(page)));
  await page.evaluate(() => {
    // New players have unlimited lives for some hours, and get hints for the boosters.
    quarvel.tempGoods.resetGood(1);
    for (const id of [4, 5, 6, 7]) quarvel.forces.saveForce(id);
  });
  return page;
}

/** Presses the main buttons of all windows, or closes them, until the player can use the scene. Returns their names. */
async function closeWindows(page: Page): Promise<string[]> {
  const seen: string[] = [];
  const pressNext = () => {
    // Hints at new features wait for a tap on the feature.
    quarvel.forces.closeRunningForce();
    const window = quarvel.windows.currentWindow() as Window | undefined;
    if (!window) return quarvel.metha.focus === false && 'free';
    const button = window.buttons?.children[0] as Button | undefined;
    const leave = button ? () => button.action() : window.closeByBackButton;
    if (!leave || !window.initializedSuccess || window.closed) return false;
    leave();
    return window.name;
  };
  while (true) {
    const pressed = await page.waitForFunction(pressNext, undefined, { polling: 100, timeout: calcResultTimeout() });
    const name = (await pressed.jsonValue()) as string;
    if (name !== 'free') seen.push(name);
    // The placements may open another window as soon as the focus is free, and the second tap of a double tap is
    // ignored.
    else if (await page.evaluate(() => new Promise((resolve) => setTimeout(() => resolve(!quarvel.metha.focus), 350))))
      return seen;
  }
}

const readState = (page: Page) =>
  page.evaluate(() => ({ lives: quarvel.lives.amount, gold: quarvel.user.gold, level: quarvel.user.level }));

/** Returns the place of the player's next level on the map, in pixels of the page. */
const locateLevel = () => {
  const scene = quarvel.scenes.runningScene()!;
  const buttons: LevelView[] = [];
  scene.runForAllChildren((node) => {
    if ((node as LevelView).level?.isCurrentLevel()) buttons.push(node as LevelView);
  });
  const place = buttons[0]!.parent!.convertToWorldSpace(buttons[0]!.getPosition());
  return { x: (place.x * innerWidth) / scene.width, y: (1 - place.y / scene.height) * innerHeight };
};

/** Taps the player's next level on the map, again while a window that has just closed swallows the taps. */
async function tapLevel(page: Page): Promise<void> {
  const tap = async () => {
    const { x, y } = await page.evaluate(locateLevel);
    await page.mouse.click(x, y);
    return page.evaluate(() => quarvel.metha.isFocused());
  };
  await expect.poll(tap).toBe(true);
}

/** Opens the start window of the player's next level. */
async function askToPlay(page: Page): Promise<void> {
  await page.evaluate(() =>
    quarvel.metha.displayWhenFreeFocus({ focus: 'test', action: (next) => quarvel.metha.wantsToPlay(next) }),
  );
  await waitFor(page, isWindowOpen);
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
    return { lives: quarvel.lives.amount, gold: quarvel.user.gold, level: quarvel.user.level };
  });

/** Waits in the page until the last changes are in local storage. */
const whenStored = (page: Page) => page.evaluate(() => new Promise((resolve) => setTimeout(resolve, 1100)));

/** Makes the player one of the second episode, with a win streak and a treasure search. */
const becomeExperienced = (page: Page) =>
  page.evaluate(() => {
    const { user, missionManager } = quarvel;
    user.updateInfo({ ...user.getInfo(), episode: 1, level: 1, gold: 1000 });
    const [treasureSearch, lantern] = [7, 9].map((type) => ({ type, started: Date.now(), currency: 1, result: 1 }));
    missionManager.updateInfo([treasureSearch, lantern], false);
  });

/** Returns all values that a victory changes. */
const readProgress = (page: Page) =>
  page.evaluate(() => {
    const { user, missionManager, userresult, lives } = quarvel;
    const [shovels, streak] = [missionManager.findByType(7)!.currency, missionManager.findByType(9)!.result];
    const stars = userresult.getStarsForLevel(1, 1);
    return { lives: lives.amount, gold: user.gold, level: user.level, stars, shovels, streak };
  });

test('boosters, moves and rewards are paid once, also when the page is killed right after the victory', async () => {
  const context = await openDevice();
  const first = await openMap(context);
  await becomeExperienced(first);
  await askToPlay(first);
  const owned = await first.evaluate(() => {
    const { boostersBefore } = quarvel.windows.currentWindow() as unknown as { boostersBefore: BoostersBefore };
    boostersBefore.list[0]!.onClick();
    return quarvel.boostersCounter.getAmount(5);
  });
  await pressButtonOf(first, 'levelstartwindow');
  await waitFor(first, isPlaying);
  expect(await first.evaluate(() => quarvel.boostersCounter.getAmount(5))).toBe(owned - 1);

  await first.evaluate(() => {
    (levels.currentGame as Stones).tap({ column: 0, row: 0 });
    quarvel.scenes.runningScene()!.closeAction();
  });
  await waitFor(first, isWindowOpen);
  // The offer of more moves replaces the question whether to leave.
  await first.evaluate(() => {
    const game = levels.currentGame as Stones;
    game.moves = 1;
    game.tap({ column: 0, row: 0 });
  });
  await waitFor(first, () => quarvel.windows.currentWindow()?.name === 'prolongationwindow');
  await first.evaluate(() => {
    const priced: UseGoldButton[] = [];
    quarvel.windows.currentWindow()!.runForAllChildren((node) => {
      if ('price' in node) priced.push(node as UseGoldButton);
    });
    priced.find(({ price }) => price === 250)!.action();
  });
  await waitFor(first, isPlaying);
  expect(await first.evaluate(() => (levels.currentGame as Stones).moves)).toBe(10);

  await first.evaluate(() => levels.currentGame!.lose());
  await pressButtonOf(first, 'losewindow');
  // Only the lost level is behind the start window: closing the window also starts the level.
  await waitFor(first, () => quarvel.windows.currentWindow()?.name === 'levelstartwindow');
  await waitFor(first, isWindowOpen);
  await first.evaluate(() => quarvel.windows.currentWindow()!.closeByBackButton!());
  await waitFor(first, isPlaying);
  const before = await readProgress(first);
  expect(before).toEqual({ lives: 4, gold: 750, level: 1, stars: 0, shovels: 1, streak: 0 });
  await win(first);
  const won = await readProgress(first);
  expect(won).toEqual({
    lives: 4,
    gold: expect.any(Number),
    level: 2,
    stars: expect.any(Number),
    shovels: 2,
    streak: 1,
  });
  expect([won.gold > before.gold, won.stars > 0]).toEqual([true, true]);
  await first.close();

  const second = await openMap(context);
  expect(await readProgress(second)).toEqual(won);
  await tapLevel(second);
  await pressButtonOf(second, 'levelstartwindow');
  await waitFor(second, isPlaying);
  await win(second);
  await waitFor(second, isWindowOpen);
  const figures = await second.evaluate(() => {
    const names: string[] = [];
    quarvel.windows.currentWindow()!.runForAllChildren((node) => {
      if ('jsonName' in node) names.push(String(node.jsonName).replace(/.*\/|_json.*/g, ''));
    });
    return names;
  });
  expect(figures).toEqual(expect.arrayContaining(['victory', 'medallion', 'lantern_game']));
  await pressButtonOf(second, 'victorywindow');
  // The treasure search wants the player now.
  await waitFor(second, () => !levels.currentGame);
  expect(await readProgress(second)).toMatchObject({ lives: 4, level: 3, shovels: 3, streak: 2 });
});

test(
  `a killed page costs a level neither boosters nor lives (${KILLS} times)`,
  async () => {
    const look = () => {
      const { boostersCounter, lives } = quarvel;
      const { moves } = (levels.currentGame ?? levels.gameSyncer.getInfo() ?? {}) as Partial<Stones>;
      return { boosters: [5, 6, 7].map((id) => boostersCounter.getAmount(id)), lives: lives.amount, moves };
    };
    for (let kill = 0; kill < KILLS; kill++) {
      const context = await openDevice();
      const first = await openMap(context);
      await becomeExperienced(first);
      await whenStored(first);
      const before = await first.evaluate(look);
      await askToPlay(first);
      await first.evaluate(() => {
        const { boostersBefore } = quarvel.windows.currentWindow() as unknown as { boostersBefore: BoostersBefore };
        for (const booster of boostersBefore.list) booster.onClick();
      });
      await pressButtonOf(first, 'levelstartwindow');
      await waitFor(first, () => levels.currentGame);
      // Changes are stored after a second. The level's first effects come later.
      const delay = 1100 + 400 * kill;
      await new Promise((resolve) => setTimeout(resolve, delay));
      await crash(first);

      const second = await openMap(context);
      const after = await second.evaluate(look);
      // Each booster is taken together with its effect, which is saved as a game in progress.
      const isUsed = after.boosters.join() !== before.boosters.join();
      expect([after.lives, isUsed], `killed after ${delay} ms`).toEqual([before.lives, after.moves !== undefined]);
      await askToPlay(second);
      await pressButtonOf(second, 'levelstartwindow');
      await waitFor(second, isPlaying);
      await second.evaluate(() => (levels.currentGame as Stones).tap({ column: 0, row: 0 }));
      await whenStored(second);
      const half = await second.evaluate(look);
      await crash(second);
      const third = await openMap(context);
      expect(await third.evaluate(look)).toEqual(half);
      await context.close();
    }
  },
  KILLS * 300_000,
);

test('boosters stay in a level when the page is closed before the first move and the player then leaves', async () => {
  const page = await openMap(await openDevice());
  await becomeExperienced(page);
  await askToPlay(page);
  await page.evaluate(() => {
    const { boostersBefore } = quarvel.windows.currentWindow() as unknown as { boostersBefore: BoostersBefore };
    boostersBefore.list[0]!.onClick();
  });
  await pressButtonOf(page, 'levelstartwindow');
  await waitFor(page, isPlaying);
  const readField = () => (levels.currentGame as Stones).field.columns;
  const field = await page.evaluate(readField);
  await page.reload();
  for (let visit = 0; visit < 2; visit++) {
    await closeWindows(page);
    await askToPlay(page);
    await pressButtonOf(page, 'levelstartwindow');
    await waitFor(page, isPlaying);
    expect(await page.evaluate(readField)).toEqual(field);
    await page.evaluate(() => quarvel.scenes.runningScene()!.closeAction());
    await waitFor(page, () => !levels.currentGame);
  }
});

test('the map leaves memory while a level is played', async () => {
  const page = await openMap(await openDevice());
  await tapLevel(page);
  await waitFor(page, isPlaying);
  await expect.poll(() => countScenes(page)).toBe(1);
});

test('turning the phone lays out the level again while the game goes on', async () => {
  const page = await openMap(await openDevice());
  await tapLevel(page);
  await waitFor(page, isPlaying);
  const lastStone = () => {
    const scene = quarvel.scenes.runningScene() as StonesScene;
    const box = scene.field.children.at(-1)!.getGlobalBoundingBox();
    const scale = innerWidth / scene.width;
    const [x, y] = [box.x + box.width / 2, scene.height - box.y - box.height / 2];
    return { x: x * scale, y: y * scale, size: box.width * scale };
  };
  const moves = await page.evaluate(() => {
    const game = levels.currentGame as Stones;
    game.tap({ column: 0, row: 3 });
    game.chooseBooster(0);
    return game.moves;
  });
  await page.setViewportSize({ width: 390, height: 844 });
  await waitFor(page, () => quarvel.scenes.runningScene()!.width < 1000);
  const { x, y, size } = await page.evaluate(lastStone);
  expect(size).toBeGreaterThan(35);
  const countStones = () => (levels.currentGame as Stones).field.listPlaces().length;
  const stones = await page.evaluate(countStones);
  await page.mouse.click(x, y);
  expect(await page.evaluate(countStones)).toBe(stones - 1);
  expect(await page.evaluate(() => (levels.currentGame as Stones).moves)).toBe(moves);
});

test('a player without lives buys some after a lost level and plays it again', async () => {
  const page = await openMap(await openDevice());
  await page.evaluate(() => {
    quarvel.user.setGold(100);
    quarvel.lives.setAmount(1);
  });
  await tapLevel(page);
  await waitFor(page, isPlaying);
  await page.evaluate(() => levels.currentGame!.lose());
  await pressButtonOf(page, 'losewindow');
  await waitFor(page, () => quarvel.windows.currentWindow()?.name === 'shopwindow_tab1');
  await page.setViewportSize({ width: 390, height: 844 });
  await waitFor(page, () => quarvel.scenes.runningScene()!.width < 1000);
  const [title, tile] = await page.evaluate(() => {
    const { heading, tiles } = quarvel.windows.currentWindow() as unknown as { heading: Node; tiles: Node[] };
    return [heading, tiles[0]!].map((node) => node.getGlobalBoundingBox());
  });
  expect(title!.y).toBeGreaterThan(tile!.y + tile!.height);
  await page.evaluate(() => {
    quarvel.windows.currentWindow()!.runForAllChildren((node) => {
      if ((node as TileButton).forceTarget) (node as TileButton).action();
    });
  });
  await waitFor(page, isPlaying);
  expect(await readState(page)).toEqual({ lives: 5, gold: 0, level: 0 });
});

test('the last level of an episode leads to its story and the next episode, and each day has its own level', async () => {
  const context = await openDevice();
  const seen: string[] = [];
  const first = await openMap(context, seen);
  expect(seen).toEqual(['startepisodewindow']);
  await first.evaluate(() => {
    Object.assign(quarvel.user, { level: 14 });
    quarvel.user.save();
    quarvel.lives.setAmount(0);
  });
  await first.close();

  const second = await openMap(context);
  await tapLevel(second);
  await waitFor(second, isWindowOpen);
  expect(await second.evaluate(() => quarvel.windows.currentWindow()!.name)).toBe('shopwindow_tab1');
  await second.evaluate(() => {
    quarvel.windows.currentWindow()!.close();
    quarvel.lives.setAmount(3);
  });
  await closeWindows(second);
  await tapLevel(second);
  expect(await closeWindows(second)).toEqual(['levelstartwindow']);
  await waitFor(second, isPlaying);
  await second.close();

  const third = await openMap(context);
  await tapLevel(third);
  await closeWindows(third);
  await waitFor(third, isPlaying);
  await win(third);
  await pressButtonOf(third, 'victorywindow');
  await waitFor(third, () => quarvel.environment.isScene('comics'));
  // It contains the opening sound of dialogues.
  expect(await third.evaluate(() => quarvel.bundleLoader.isLoaded('dialogues_minimal'))).toBe(true);
  expect((await closeWindows(third)).slice(0, 2)).toEqual(['finishepisodewindow', 'startepisodewindow']);
  expect(await third.evaluate(() => [quarvel.user.episode, quarvel.user.level])).toEqual([1, 0]);

  const readDaily = () => [quarvel.dailyLevel!.isActive(), quarvel.dailyLevel!.getLevelNo()] as const;
  const [, today] = await third.evaluate(readDaily);
  await third.evaluate(() => quarvel.sideBar.icons.find(({ config }) => config.name === 'DailyLevelIcon')!.onPressed());
  await closeWindows(third);
  await waitFor(third, isPlaying);
  await win(third);
  await closeWindows(third);
  expect(await third.evaluate(readDaily)).toEqual([false, today]);
  await third.close();
  await context.addInitScript(() => {
    const now = Date.now.bind(Date);
    Date.now = () => now() + 24 * 3600 * 1000;
  });
  const nextDay = await openMap(context);
  expect(await nextDay.evaluate(readDaily)).toEqual([true, (today + 1) % 15]);
});

test('a won level of the daily cup brings a star on the server and leads back to the cup', async () => {
  const server = await GameServer.start(inject('exampleAddress'));
  const cups = new CupServer(server, { duration: ONE_HOUR, opponents: [3, 0] });
  const context = await browser.newContext({ viewport: { width: 750, height: 1334 } });
  await context.addInitScript((build) => Object.assign(document, { ccConfig: build }), server.build);
  const page = await openMap(context, [], `${server.address}${new URL(inject('exampleAddress')).pathname}`);
  await page.evaluate(() => {
    Object.assign(quarvel.user, { episode: 1, level: 3 });
    quarvel.metha.displayWhenFreeFocus({ focus: 'cup', action: quarvel.metha.showWindow('DailyCupScene') });
  });
  await waitFor(page, () => quarvel.environment.isScene('dailycup'));
  expect(await closeWindows(page)).toEqual(['dailycupruleswindow']);
  await waitFor(page, () => quarvel.dailyCup!.stillCanPlay());
  // The player has a game in progress on the same level outside the cup.
  await page.evaluate(() => {
    const { episodeNo: episode, levelNo: level } = quarvel.dailyCup!.createEpisode();
    levels.gameSyncer.saveInfo({ episode, level, columns: [['red']], moves: 99 });
    quarvel.metha.displayWhenFreeFocus({ focus: 'play', action: quarvel.dailyCup!.wantsToPlay });
  });
  await closeWindows(page);
  await waitFor(page, isPlaying);
  expect(await page.evaluate(() => (levels.currentGame as Stones).moves)).toBeLessThan(99);
  await win(page);
  const other = await page.evaluate(() => {
    const { level } = levels.currentGame!;
    const { user } = quarvel;
    const isOnLevel = { getCurrentLevel: () => ({ episodeNo: Number(level.episodeNo), levelNo: level.levelNo }) };
    quarvel.user = Object.assign(Object.create(user), isOnLevel);
    const game = levels.gameSyncer.getInfo();
    quarvel.user = user;
    return game;
  });
  expect(other).toMatchObject({ moves: 99 });
  await closeWindows(page);
  await waitFor(page, () => quarvel.environment.isScene('dailycup'));
  const readTable = () => quarvel.dailyCup!.players.map(({ player, amount }) => [Boolean(player), amount]);
  const table = [
    [false, 3],
    [true, 1],
    [false, 0],
  ];
  expect([await page.evaluate(readTable), Object.values(cups.stars[1]!)]).toEqual([table, [1]]);
  server.stop();
});
