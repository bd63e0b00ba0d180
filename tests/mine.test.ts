/*
 * Plays the mine below a den in a real page and checks what reaches the island afterwards. Helpers
 * without a page argument run inside the page and read the running scene, so those that expect a
 * mine work only while it is open. The tests go down, open a harmless first rock, wait until the
 * game counts as started and then look up rocks by their content. Finds have to be read before
 * leaving, because the purse on the island is compared with them.
 */
import { expect, test } from 'vitest';
import type { MineGameScene } from '../merge/views/mine/MineGameScene';
import { readStored, waitFor } from './openGame';
import { countScenes } from './support/countScenes';
import { Island } from './support/Island';

const den = { code: 'dragonmine', stage: 0, x: 34, y: 43 };

const isDigging = () => {
  const scene = quarvel.scenes.runningScene();
  return scene?.sceneName === 'mine' && !scene.needDisplayIntro && !quarvel.metha.isFocused();
};
/**
 * The optional chaining lets this be asked while a page is still loading; it then gives false and
 * the wait goes on.
 */
const isHome = () => !!globalThis.Game?.currentGame?.initStageRunned && !quarvel.metha.isFocused();
const readPurse = () => {
  const { lives, user } = quarvel;
  return { coins: Game.currentGame!.coins, energy: lives.amount, gold: user.gold };
};

async function goDown(): Promise<Island> {
  const island = await Island.open([den]);
  await island.tap(den);
  await waitFor(island.page, isDigging);
  return island;
}

/** Returns the place of the next closed rock with or without a bomb, in pixels of the page. */
const locateRock = (isBomb: boolean) => {
  // This runs in the page, so `isBomb` has to come in as an argument. Rocks are searched row by
  // row, and repeated calls give the same rock until it is opened.
  const { mineGame, field } = quarvel.scenes.runningScene() as MineGameScene;
  // biome-ignore lint/complexity/useLiteralKeys: reads a private field
  const contents = mineGame['field']!.flatMap((row, y) => row.map((content, x) => ({ content, col: x, row: y })));
  const rock = contents.find((place) => (place.content === 'bomb') === isBomb && mineGame.isClosed(place));
  if (!rock) return undefined;
  // The scene counts y from its bottom and the page from its top. A rock at a quarter of the
  // scene's height lies at 0.75 * 375, about 281 pixels, on a page 375 pixels high.
  const { x, y } = field.getRock(rock).parent!.convertToWorldSpace(field.getRock(rock).getPosition());
  const { width, height } = quarvel.scenes.runningScene()!;
  return { x: (x / width) * innerWidth, y: (1 - y / height) * innerHeight };
};

const countFlags = () => {
  const { mineGame } = quarvel.scenes.runningScene() as MineGameScene;
  // The 56 rocks are 7 rows of 8: index 13 is column 5 in row 1.
  const rocks = Array.from({ length: 56 }, (_, index) => ({ col: index % 8, row: Math.floor(index / 8) }));
  return rocks.filter((rock) => mineGame.hasFlag(rock)).length;
};
const isMinerShown = () => {
  const { field } = quarvel.scenes.runningScene() as MineGameScene;
  // biome-ignore lint/complexity/useLiteralKeys: reads a private field
  return field['miner'].isDisplayed();
};
const readFinds = () => (quarvel.scenes.runningScene() as MineGameScene).mineGame.reward;

/**
 * True means that a matching closed rock was found and tapped, not that it opened. False ends the
 * loop that clears the mine.
 */
async function crack(island: Island, isBomb: boolean): Promise<boolean> {
  const rock = await island.page.evaluate(locateRock, isBomb);
  if (rock) await island.finger.tap(rock);
  return !!rock;
}

/** Opens a rock in the middle of the screen. The first rock never has a bomb. */
const begin = (island: Island) => island.finger.tap({ x: 333, y: 187 });
const hasBegun = () => (quarvel.scenes.runningScene() as MineGameScene).mineGame.isStarted();

/** Leaves the mine by its exit button, before the first rock. */
async function leaveAtOnce(island: Island): Promise<void> {
  const { page, finger } = island;
  await page.setViewportSize({ width: 375, height: 667 });
  // The exit button moves to the corner of the turned screen.
  const tapCorner = async () => {
    await finger.tap({ x: 345, y: 28 });
    return page.evaluate(() => quarvel.metha.isFocused());
  };
  // The tap is repeated until something takes the focus, since the button may not have reached its
  // corner at the first try.
  await expect.poll(tapCorner).toBe(true);
  await island.press('messages:Exit');
  await waitFor(page, isHome);
  // Later taps, such as the one in `begin`, use fixed places on the wide screen: 333, 187 is the
  // middle of 667 by 375.
  await page.setViewportSize({ width: 667, height: 375 });
}

test('after a paid defusal the player digs on, and all finds are paid on the island', async () => {
  const island = await goDown();
  const { page } = island;
  await begin(island);
  await waitFor(page, hasBegun);
  // A flag from the bucket protects the bomb from the first tap.
  const [bucket] = await island.findButtons('flags');
  const bomb = await page.evaluate(locateRock, true);
  await island.finger.press(bucket!);
  await island.finger.slide(bucket!, bomb!);
  await island.finger.lift();
  await expect.poll(() => page.evaluate(countFlags)).toBe(1);
  // The flagged bomb is still the first closed one, so both calls hit the same rock: the first tap
  // removes the flag, the second sets off the bomb.
  await crack(island, true);
  await expect.poll(() => page.evaluate(countFlags)).toBe(0);
  await crack(island, true);
  await island.press('defuse');
  await waitFor(page, isDigging);
  // Taps during the hammer's animation are ignored.
  while (await crack(island, false)) await page.waitForTimeout(200);
  // Kinds that weren't found may be absent from the reward and count as 0. Once the mine is left,
  // this scene is gone.
  const { gold = 0, coins = 0, energy = 0 } = await page.evaluate(readFinds);
  await island.press('leave');
  await waitFor(page, isHome);
  await island.rest();
  await island.reload();
  await island.rest();
  // Without finds the purse holds 980 gold after the paid defusal, 100 coins and 75 energy.
  // Finding 3 coins makes 103. The reload before this shows that the amounts were stored.
  expect(await page.evaluate(readPurse)).toEqual({ gold: 980 + gold, coins: 100 + coins, energy: 75 + energy });
  // The key is made of the den's place, x 34 and y 43.
  expect(await readStored(page)).toMatchObject({ _map34_43: { code: 'dragonmine' } });
});

test('a thumb that rests on a rock while another finger moves doesn’t crack it', async () => {
  const island = await goDown();
  await begin(island);
  await waitFor(island.page, hasBegun);
  const rock = await island.page.evaluate(locateRock, true);
  const strikes = await island.page.evaluate(({ x, y }) => {
    const { field } = quarvel.scenes.runningScene() as MineGameScene;
    // Both fingers share the height of the rock. Without a third argument the event lies on the
    // rock itself.
    const send = (type: string, pointerId: number, clientX = x) =>
      document.querySelector('canvas')!.dispatchEvent(new PointerEvent(type, { pointerId, clientX, clientY: y }));
    const lift = () => {
      send('pointerup', 1);
      // biome-ignore lint/complexity/useLiteralKeys: reads a private field
      return field['isHammering'];
    };
    // All events are sent in one go, so no frame or timer of the game comes between a lift and the
    // reading of the hammer.
    send('pointerdown', 1);
    send('pointerdown', 2, 0);
    send('pointermove', 2, 50);
    const afterRest = lift();
    send('pointerup', 2, 50);
    send('pointerdown', 1);
    return { afterRest, afterTap: lift() };
  }, rock!);
  // The second tap proves that the place can be struck; otherwise a missed rock would also give
  // false for the first.
  expect(strikes).toEqual({ afterRest: false, afterTap: true });
});

test('an unpaid bomb takes a part of the finds, and leaving before the first rock keeps the den open', async () => {
  const island = await goDown();
  const { page } = island;
  await leaveAtOnce(island);
  // The den must open the mine a second time, as no rock was opened before.
  await island.tap(den);
  await waitFor(page, isDigging);
  await begin(island);
  await waitFor(page, hasBegun);
  await crack(island, true);
  await page.setViewportSize({ width: 375, height: 667 });
  await island.press('messages:GiveUp');
  await expect.poll(() => island.findButtons('leave')).toHaveLength(1);
  // An upright screen has no room for the miner, who laments the bomb.
  expect(await page.evaluate(isMinerShown)).toBe(false);
  // The text that asks to leave stays on the turned screen.
  await page.setViewportSize({ width: 667, height: 375 });
  await island.press('leave');
  await waitFor(page, isHome);
  // Giving up costs no gold, and the remaining finds may add some.
  expect(await page.evaluate(() => quarvel.user.gold)).toBeGreaterThanOrEqual(1000);
  await island.tap(den);
  expect(await page.evaluate(() => quarvel.scenes.runningScene()?.sceneName)).toBe('game');
});

/** Opens a bomb and asks to leave at once: the bomb's window would open half a second later. */
const crackBombAndLeave = () => {
  const scene = quarvel.scenes.runningScene() as MineGameScene;
  const { mineGame } = scene;
  // biome-ignore lint/complexity/useLiteralKeys: reads a private field
  const field = mineGame['field']!;
  // `findIndex` gives the first row with a bomb, and `indexOf` below gives its column. Opening the
  // rock through the model needs no tap, so leaving follows in the same step.
  const row = field.findIndex((contents) => contents.includes('bomb'));
  mineGame.open({ row, col: field[row]!.indexOf('bomb') });
  scene.closeAction();
};

test('leaving the mine before a bomb’s question appears doesn’t open it on the island', async () => {
  const island = await goDown();
  const { page } = island;
  await begin(island);
  await waitFor(page, hasBegun);
  await page.evaluate(crackBombAndLeave);
  await island.press('messages:Exit');
  await waitFor(page, isHome);
  await island.tap(den);
  expect(await page.evaluate(() => quarvel.windows.list.length)).toBe(0);
});

test('reloading the page at a bomb pays the rest of the finds and keeps the den shut', async () => {
  const island = await goDown();
  const { page } = island;
  await begin(island);
  await waitFor(page, hasBegun);
  await crack(island, true);
  // The reload must come while the question is open, so that the player has neither paid nor given
  // up.
  await waitFor(page, () => quarvel.windows.list.length === 1);
  const { energy = 0 } = await page.evaluate(readFinds);
  await island.reload();
  await island.rest();
  const purse = await page.evaluate(readPurse);
  // Between 30 and 50 percent of the energy is left: finds of 10 must give a purse of 78 to 80.
  expect(purse.energy).toBeGreaterThanOrEqual(75 + Math.floor(0.3 * energy));
  expect(purse.energy).toBeLessThanOrEqual(75 + energy / 2);
  await island.tap(den);
  expect(await page.evaluate(() => quarvel.scenes.runningScene()?.sceneName)).toBe('game');
});

test('neither the island nor the mine stays in memory after it has closed', async () => {
  const island = await goDown();
  // Polling allows time for the closed scene to be released. A count of 1 means that only the
  // scene now running is left.
  await expect.poll(() => countScenes(island.page)).toBe(1);
  await leaveAtOnce(island);
  await expect.poll(() => countScenes(island.page)).toBe(1);
});
