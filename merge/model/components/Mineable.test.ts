import { expect, test } from 'vitest';
import { quarvel } from '../../../framework/quarvel';
import { meadow } from '../testing/islandLevel';
import { TestWorld } from '../testing/TestWorld';
import { Generator } from './Generator';

/** Finishes the next mining task, takes the prizes and returns their keys. */
function mine(world: TestWorld, x: number, y: number) {
  quarvel.lives.setAmount(100);
  world.game.map.getUnit(x, y)?.getInfo()?.actions?.energy?.action();
  world.wait(4 * 3_600_000);
  const held = world.describe()[`${x}_${y}`]!.split(' holds ')[1];
  world.tap(x, y);
  return held;
}

test('a merged stump leaves a chest and a seed, one of the original island only a chest', () => {
  const stump = { code: 'woodsource', stage: 1 };
  const world = new TestWorld({ units: { '2_2': stump, '6_6': { ...stump, grounded: 1 } } });
  world.start();
  mine(world, 2, 2);
  world.restart();
  expect(mine(world, 2, 2)).toBe('woodchest_0 woodsource_2');
  expect(world.events.filter(({ type }) => type === 'mine')).toHaveLength(1);
  expect(world.game.map.getUnit(2, 2)?.isMoveable()).toBe(false);
  world.wait(1000);
  expect(world.describe()['2_2']).toBeUndefined();
});

test('a generator restarts with other prizes and reaches the next stage after three cycles', () => {
  const world = new TestWorld({ level: meadow(20), units: { '2_2': { code: 'woodgenerator', stage: 0 } } });
  world.start();
  const cycles = [0, 1, 2].map(() => {
    const prizes = [0, 1, 2, 3, 4, 5, 6].map(() => mine(world, 2, 2));
    world.wait(1600);
    return prizes.join();
  });
  expect(new Set(cycles).size).toBe(3);
  // A task started now would be lost with the old stage.
  expect(world.game.map.getUnit(2, 2)?.getInfo()).toBeUndefined();
  world.wait(1000);
  const generator = world.game.map.getUnit(2, 2)?.findComponent(Generator);
  expect([world.describe()['2_2'], generator?.level, generator?.changedLevels]).toEqual(['woodgenerator_1', 0, 3]);
});

test("a generator's prizes are the same after a restart", () => {
  const record = { code: 'woodgenerator', stage: 1, mined: 5, state: 1, level: 2, changedLevels: 5 };
  const world = new TestWorld({ units: { '2_2': record } });
  world.start();
  const held = world.describe()['2_2'];
  expect(held).toMatch(/coins_0 coins_0 coins_0 coins_0 rubies_0$/);
  world.restart();
  expect(world.describe()['2_2']).toBe(held);
});
