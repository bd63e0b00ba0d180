/*
 * Checks that collected values are in the saved state although their flights haven't ended: the
 * units are tapped, the save queue is processed and the world crashes, with no wait in between.
 */
import { expect, test } from 'vitest';
import { DataLoader } from '../../../framework/data/DataLoader';
import { TestWorld } from '../testing/TestWorld';

test('coins, rubies, soldiers and fruit are saved even when the page closes during their flight', () => {
  const world = new TestWorld({
    units: {
      '1_1': { code: 'coins', stage: 3 },
      '3_1': { code: 'rubies', stage: 2 },
      '5_1': { code: 'wands', stage: 1 },
      '7_1': { code: 'wheat', stage: 4 },
      '9_1': { code: 'coins', stage: 0 },
    },
  });
  world.start();
  for (const x of [1, 3, 5, 7, 9]) world.tap(x, 1);
  // A wait before this line would let the 500 ms flight of a `Collectible` end, and the test would
  // no longer cover a crash in flight.
  DataLoader.processSaveQueue();
  const { coins, wands, harvested } = world.crash();
  expect([coins, world.player.gold, wands, harvested.get('wheat')]).toEqual([110, 21, 15, 1]);
  // The lowest coin has no value and can only merge.
  expect(world.describe()['9_1']).toBe('coins_0');
});
