import { expect, test } from 'vitest';
import { TestWorld } from './testing/TestWorld';

const wheat = { code: 'wheat', stage: 0 };

test('three merge into one of the next stage, which is paid for and still there after a reload', () => {
  const world = new TestWorld({ units: { '3_3': wheat, '4_3': wheat, '6_6': wheat } });
  const game = world.start();
  world.drag(6, 6, 3, 3);
  expect(world.describe()).toMatchObject({ '3_3': 'wheat_1' });
  expect(game.coins).toBe(100);
  world.wait(2000);
  expect([game.coins, world.player.exp]).toEqual([101, 1]);
  const before = world.describe();
  world.restart();
  expect(world.describe()).toEqual(before);
});
