/*
 * Follows a hero's order through recipe, cooking, prizes and pause, across a stop and a restart of
 * the game, and checks that an unusable saved order is discarded on start.
 */
import { expect, test } from 'vitest';
import { TestWorld } from '../testing/TestWorld';
import { MakesOrder } from './MakesOrder';

const hero = { code: 'dwarf', stage: 1 };
const wheat = { code: 'wheat', stage: 0 };

/**
 * Looks the maker up on each call, so that it belongs to the current `world.game` even after a
 * restart.
 */
const makerOf = (world: TestWorld) => world.game.orders.getMaker('dwarf') as MakesOrder;

test('a hero orders, cooks while the game is closed, and pauses after its prizes are taken', () => {
  const world = new TestWorld({ player: { level: 1 }, units: { '5_5': hero, '1_1': wheat } });
  world.start();
  world.wait(30_000);
  expect([makerOf(world).state, makerOf(world).recipe?.code]).toEqual([MakesOrder.STATE_RECIPE, 'icecream']);
  // No wheat has been harvested yet, so cooking is refused. With 3 added below, it succeeds and
  // leaves 1: the recipe takes 2.
  expect(makerOf(world).cook()).toBe(false);
  world.game.harvested.add('wheat', 3);
  // Stands in for the player: the tap on the hero opens a window, and this handler cooks at once.
  world.onWindow = (_name, maker) => void (maker as MakesOrder).cook();
  world.tap(5, 5);
  expect([makerOf(world).isCooking(), world.game.harvested.get('wheat')]).toEqual([true, 1]);

  world.stop();
  // Time passes only while the game is stopped, so the prizes found after the start prove that
  // cooking went on.
  world.wait(10_000);
  world.start();
  expect(world.describe()['5_5']).toBe('dwarf_1 holds wands_0 coins_1');
  world.restart();
  world.tap(5, 5);
  expect([makerOf(world).state, world.describe()['5_5']]).toEqual([MakesOrder.STATE_EMPTY, 'dwarf_1']);
});

test('a saved order with undiscovered ingredients is dropped', () => {
  const order = { recipe: 'cookies', state: MakesOrder.STATE_READY };
  const world = new TestWorld({ player: { level: 1 }, units: { '5_5': { ...hero, ...order }, '1_1': wheat } });
  world.start();
  expect(makerOf(world).state).toBe(MakesOrder.STATE_EMPTY);
});
