import { expect, test } from 'vitest';
import type { Node } from '../engine';
import type { BattleScene } from '../merge/views/battle/BattleScene';
import { readStored, waitFor } from './openGame';
import { Island } from './support/Island';

const isFighting = () => {
  const scene = quarvel.scenes.runningScene();
  return scene?.sceneName === 'battle' && !scene.needDisplayIntro && !quarvel.metha.isFocused();
};
/** With 1, every enemy dies at the first hit. */
const setEnemiesHp = (hp: number) => {
  for (const enemy of (quarvel.scenes.runningScene() as BattleScene).battle.enemies) enemy.hp = hp;
};
const readLand = () => {
  const { fogs, wands } = Game.currentGame!;
  return { isOpen: fogs.isOpened('fog2'), wands, exp: quarvel.user.exp };
};

test('a battle costs its soldiers and opens new land only after the victory', async () => {
  const island = await Island.open([], { wands: 7 });
  const { page } = island;
  await island.press('openfog');
  await waitFor(page, isFighting);
  // Nothing is stored during the battle, so closing the game loses nothing.
  expect(await readStored(page)).toMatchObject({ '': { exp: 0 }, _level_0x0: { wands: 7, fogs: ['fog0', 'fog1'] } });
  await page.evaluate(setEnemiesHp, 1);
  await waitFor(page, () => Game.currentGame?.fogs.isOpened('fog2'));
  await island.rest();
  await island.reload();
  expect(await page.evaluate(readLand)).toEqual({ isOpen: true, wands: 2, exp: 10 });
});

test('health bars and banners of a battle fit the turned screen', async () => {
  const { page } = await Island.open([], { wands: 7 });
  await page.evaluate(() => Game.currentGame!.fogs.blocks.fog2!.open());
  await waitFor(page, isFighting);
  // The fight and the celebration last until the screen has turned, which can take long on a busy machine.
  await page.evaluate(setEnemiesHp, 1_000_000);
  await page.evaluate(() => Object.assign(quarvel.metha, { gotoMainScene: () => {} }));
  const turn = async (width: number, height: number) => {
    await page.setViewportSize({ width, height });
    await waitFor(page, () => quarvel.scenes.runningScene()!.width > 1000 === innerWidth > innerHeight);
  };
  const readParts = () => {
    const { scene, banner, fighters } = quarvel.scenes.runningScene() as unknown as Record<'scene' | 'banner', Node> & {
      fighters: { hp?: Node }[];
    };
    return { barScale: fighters[0]!.hp?.scaleX, bannerPlace: banner.x / scene.width };
  };
  const { barScale } = await page.evaluate(readParts);
  await turn(375, 667);
  expect((await page.evaluate(readParts)).barScale).toBeGreaterThan(barScale!);
  await page.evaluate(setEnemiesHp, 1);
  await waitFor(page, () => quarvel.metha.focus === 'VictoryBattle');
  await turn(667, 375);
  expect((await page.evaluate(readParts)).bannerPlace).toBe(0.5);
});

test('a button of the island that is held down when a battle begins costs nothing', async () => {
  const island = await Island.open([{ code: 'woodsource', stage: 1, x: 33, y: 42 }], { wands: 7 });
  const { page, finger } = island;
  const errors: string[] = [];
  page.on('pageerror', ({ message }) => errors.push(message));
  await island.tap({ x: 33, y: 42 });
  await expect.poll(() => island.findButtons('energy')).toHaveLength(1);
  await island.rest();
  const [button] = await island.findButtons('energy');
  await finger.press(button!);
  await page.evaluate(() => Game.currentGame!.fogs.blocks.fog2!.open());
  await waitFor(page, () => !Game.currentGame);
  await finger.lift();
  await waitFor(page, isFighting);
  expect([await page.evaluate(() => quarvel.lives.amount), errors]).toEqual([75, []]);
});
