import { expect, test } from 'vitest';
import { quarvel } from '../../framework/quarvel';
import { TestWorld } from './testing/TestWorld';

test('experience opens the next level, which pays and holds more energy', () => {
  const world = new TestWorld();
  const game = world.start();
  expect([game.gameLevel.nextLevelThreshold(), quarvel.lives.amount]).toEqual([20, 75]);
  game.addReward('exp', 25);
  expect(world.player).toMatchObject({ level: 1, exp: 5, gold: 20 });
  expect([game.coins, quarvel.lives.maxAmount, game.gameLevel.getLevel()]).toEqual([250, 77, 2]);
  // A surplus that reaches further asks again as soon as the game is idle.
  game.addReward('exp', 400);
  game.counter.trigger();
  expect(world.player).toMatchObject({ level: 3, exp: 105 });
});

test('beginners start each game with full energy and keep what they have won on top', () => {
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

test('the larder gives all of a recipe or nothing', () => {
  const { harvested } = new TestWorld().start();
  harvested.addList({ wheat: 1, apple: 2 });
  expect(harvested.calcMissingIngredients({ ingredients: { wheat: 3, apple: 1 } })).toEqual({ wheat: 2 });
  expect(harvested.takeList({ wheat: 3, apple: 1 })).toBe(false);
  expect(harvested.takeList({ wheat: 1, apple: 1 })).toBe(true);
  expect([harvested.get('wheat'), harvested.get('apple'), harvested.canTake('corn', 0)]).toEqual([0, 1, false]);
});
