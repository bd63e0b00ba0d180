import { expect, test } from 'vitest';
import type { MineGameScene } from '../merge/views/mine/MineGameScene';
import { readStored, waitFor } from './openGame';
import { Island } from './support/Island';

const den = { code: 'dragonmine', stage: 0, x: 34, y: 43 };

const isDigging = () => quarvel.scenes.runningScene()?.sceneName === 'mine' && !quarvel.metha.isFocused();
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

/** Cracks the first rock and then a bomb. */
const findTrouble = () => {
  const { mineGame } = quarvel.scenes.runningScene() as MineGameScene;
  mineGame.open({ col: 4, row: 3 });
  // biome-ignore lint/complexity/useLiteralKeys: only so is a private field within reach
  const field = mineGame['field']!;
  const row = field.findIndex((contents) => contents.includes('bomb'));
  mineGame.open({ col: field[row]!.indexOf('bomb'), row });
};

/** Cracks whatever is safe, and tells what was found. */
const digOn = () => {
  const { mineGame } = quarvel.scenes.runningScene() as MineGameScene;
  // biome-ignore lint/complexity/useLiteralKeys: only so is a private field within reach
  for (const [row, contents] of mineGame['field']!.entries())
    for (const [col, content] of contents.entries()) if (content !== 'bomb') mineGame.open({ col, row });
  return mineGame.reward;
};

test('who has a bomb defused digs on to the last safe rock, and finds his finds at home', async () => {
  const island = await goDown();
  const { page } = island;
  await page.evaluate(findTrouble);
  await island.press('defuse');
  await waitFor(page, isDigging);
  const { gold = 0, coins = 0, energy = 0 } = await page.evaluate(digOn);
  await island.press('leave');
  await waitFor(page, isHome);
  await island.rest();
  await island.reload();
  await island.rest();
  expect(await page.evaluate(readPurse)).toEqual({ gold: 980 + gold, coins: 100 + coins, energy: 75 + energy });
  expect(await readStored(page)).toMatchObject({ _map34_43: { code: 'dragonmine' } });
});

test('a bomb that nobody pays for takes a part; who leaves before he has cracked a rock may come again', async () => {
  const island = await goDown();
  const { page } = island;
  await page.evaluate(() => quarvel.scenes.runningScene()!.closeAction?.());
  await island.press('messages:Exit');
  await waitFor(page, isHome);
  await island.tap(den);
  await waitFor(page, isDigging);
  await page.evaluate(findTrouble);
  await island.press('messages:GiveUp');
  await island.press('leave');
  await waitFor(page, isHome);
  expect(await page.evaluate(() => quarvel.user.gold)).toBeGreaterThanOrEqual(1000);
  await island.tap(den);
  expect(await page.evaluate(() => quarvel.scenes.runningScene()?.sceneName)).toBe('game');
});
