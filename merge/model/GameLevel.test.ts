import { expect, test } from 'vitest';
import { quarvel } from '../../framework/quarvel';
import { Game } from './Game';
import { TestWorld } from './testing/TestWorld';

test('enough experience opens the next level, which pays a reward and raises the energy limit', () => {
  const world = new TestWorld();
  const game = world.start();
  expect([game.gameLevel.nextLevelThreshold(), quarvel.lives.amount]).toEqual([20, 75]);
  game.addReward('exp', 25);
  expect(world.player).toMatchObject({ level: 1, exp: 5, gold: 20 });
  expect([game.coins, quarvel.lives.maxAmount, game.gameLevel.getLevel()]).toEqual([250, 77, 2]);
  // Experience for several levels opens them one after the other, each when the game is idle.
  game.addReward('exp', 400);
  game.counter.trigger();
  expect(world.player).toMatchObject({ level: 3, exp: 105 });
});

test('gains that land after the player has left for a battle change nothing until the return', () => {
  const world = new TestWorld();
  const game = world.start();
  const landings: (() => void)[] = [];
  game.onAddItemsAnimation = (_kind, _amount, _source, _options, land) => void landings.push(land);
  for (const kind of ['exp', 'wands', 'coins', 'energy']) game.addReward(kind, 25, { x: 1, y: 1 });
  world.stop();
  Game.currentGame = undefined;
  for (const land of landings) land();
  expect(world.player.level).toBe(0);
  world.start();
  expect(world.player).toMatchObject({ level: 1, exp: 5 });
});

test('on the first level, each start refills the energy and keeps a surplus', () => {
  const world = new TestWorld();
  world.start().useEnergy(30);
  world.restart();
  expect(quarvel.lives.amount).toBe(75);
  world.game.addEnergy(20);
  world.restart();
  expect(quarvel.lives.amount).toBe(95);
});

test.each([
  [0, 20],
  [7, 5000],
  [99, 143000],
  [100, 1500],
])('leaving level %i takes %i experience', (level, threshold) => {
  const world = new TestWorld({ player: { level } });
  expect(world.start().gameLevel.nextLevelThreshold()).toBe(threshold);
});

test('a recipe takes all its ingredients or none', () => {
  const { harvested } = new TestWorld().start();
  harvested.addList({ wheat: 1, apple: 2 });
  expect(harvested.calcMissingIngredients({ ingredients: { wheat: 3, apple: 1 } })).toEqual({ wheat: 2 });
  expect(harvested.takeList({ wheat: 3, apple: 1 })).toBe(false);
  expect(harvested.takeList({ wheat: 1, apple: 1 })).toBe(true);
  expect([harvested.get('wheat'), harvested.get('apple'), harvested.canTake('corn', 0)]).toEqual([0, 1, false]);
});
