import { afterEach, expect, test } from 'vitest';
import { ONE_DAY, ONE_HOUR } from '../../framework/core/time/durations';
import { TempGoods } from '../../framework/data/TempGoods';
import { quarvel } from '../../framework/quarvel';
import { Buildable } from './components/Buildable';
import type { MakesOrder } from './components/MakesOrder';
import { handClock } from './testing/handClock';
import { TestWorld } from './testing/TestWorld';

const minutes = 60_000;

afterEach(() => {
  handClock.error = 0;
});

/** Starts all kinds of waits for a player of level 2: a crop of three hours, a building, a dish, energy. */
function startWaits() {
  const world = new TestWorld({
    player: { level: 1, gold: 225 },
    units: {
      '1_1': { code: 'wheat', stage: 3, harvested: 1, sinceLastHarvest: handClock.now - 1000 },
      '3_1': { code: 'wood', stage: 5, unbuilt: true, time: 10 * minutes },
      '5_1': { code: 'dwarf', stage: 1 },
    },
  });
  const { harvested, map, orders } = world.start();
  world.wait(30_000);
  harvested.add('wheat', 2);
  orders.findCanCook()?.cook();
  map.getUnit(3, 1)?.findComponent(Buildable)?.startBuilding();
  quarvel.lives.setAmount(70);
  world.game.workers.buyBonusWorker();
  return world;
}

function describe({ game }: TestWorld) {
  const isBuilt = Buildable.IsBuilt(game.map.getUnit(3, 1)!);
  const order = game.orders.getMaker('dwarf') as MakesOrder;
  return {
    energy: quarvel.lives.amount,
    isBuilt,
    isCooked: order.isReady(),
    hasCrop: !!game.map.getUnit(1, 1)?.prizes,
  };
}

test.each(['running', 'closed'])('a clock that is set back by a day lengthens no wait, game %s', (how) => {
  const world = startWaits();
  if (how === 'closed') world.stop();
  handClock.error = -ONE_DAY;
  if (how === 'closed') world.start();
  world.wait(15 * minutes + 5000);
  expect(describe(world)).toEqual({ energy: 75, isBuilt: true, isCooked: true, hasCrop: false });
  // Each visit continues the wait instead of restarting it.
  world.restart();
  world.wait(2 * ONE_HOUR);
  world.restart();
  world.wait(ONE_HOUR);
  expect(describe(world).hasCrop).toBe(true);
});

test('a day with the wrong year on the clock costs nothing permanently', () => {
  const world = startWaits();
  quarvel.tempGoods = new TempGoods();
  quarvel.tempGoods.buyGood(TempGoods.UNLIMITED_LIVES, ONE_DAY);
  world.stop();
  handClock.error = 365 * ONE_DAY;
  world.start();
  expect(world.game.workers.countRegularTotal()).toBe(2);
  world.stop();
  handClock.error = 0;
  expect(world.start().workers.countRegularTotal()).toBe(3);
  expect(new TempGoods().goodLeftTime(TempGoods.UNLIMITED_LIVES)).toBeCloseTo(ONE_DAY, -5);
});
