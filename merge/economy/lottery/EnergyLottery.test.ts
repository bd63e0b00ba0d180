import { expect, test } from 'vitest';
import { ONE_DAY, ONE_HOUR } from '../../../framework/core/time/durations';
import { handClock } from '../../model/testing/handClock';
import { TestWorld } from '../../model/testing/TestWorld';
import { EnergyLottery } from './EnergyLottery';

const places = EnergyLottery.LOTS.map((_lot, place) => place);

/** Starts a game at the fifth level; `open` opens the lottery as its window does. */
function enter(energyLottery?: object) {
  const world = new TestWorld({ player: { level: 4 } });
  if (energyLottery) world.stored.set('hollowmere_nosocial_level_0x0', JSON.stringify({ energyLottery }));
  const open = () => {
    const { energyLottery: lottery } = world.game;
    lottery.initializeLots();
    return { lottery, values: places.map((place) => lottery.getLot(place)) };
  };
  world.start();
  return { world, open };
}

test.each([0, 4, 8])('crate %i holds the most when it is opened first, also after a restart', (place) => {
  const { world, open } = enter();
  const { lottery } = open();
  expect(lottery.useLot(place)).toBe(100);
  expect(lottery.useLot((place + 1) % 9), 'one at a time').toBeUndefined();
  const { values } = open();
  world.restart();
  const again = open();
  expect(again.values).toEqual(values);
  expect([...values].sort((a, b) => a - b)).toEqual(EnergyLottery.LOTS);
  expect(places.filter((each) => again.lottery.isUsed(each))).toEqual([place]);
});

test('one crate may be opened every three hours, and a new board comes after a day', () => {
  const { world, open } = enter();
  const states: boolean[] = [];
  const { lottery } = open();
  lottery.onLotteryStatusChanged = () => states.push(lottery.isReady());
  lottery.useLot(0);
  world.wait(2 * ONE_HOUR);
  expect([lottery.isReady(), lottery.getTimeLeft()]).toEqual([false, ONE_HOUR]);
  world.wait(ONE_HOUR);
  expect([lottery.isReady(), states]).toEqual([true, [false, true]]);
  const before = open();
  world.wait(21 * ONE_HOUR);
  const { values } = open();
  expect(values).not.toEqual(before.values);
  expect(
    places.filter((place) => lottery.isUsed(place)),
    'all are closed again',
  ).toEqual([]);
});

test("a clock set back during the game doesn't prolong the wait for the next crate", () => {
  const { world, open } = enter();
  const { lottery } = open();
  lottery.useLot(0);
  handClock.error = -ONE_DAY;
  world.wait(3 * ONE_HOUR + 2000);
  expect(lottery.isReady()).toBe(true);
  world.restart();
  expect(world.game.energyLottery.isReady()).toBe(true);
  handClock.error = 0;
});

test('after the last crate, the lottery is ready again only with the next board', () => {
  const now = Date.now();
  const { world, open } = enter({
    refreshTime: now - 20 * ONE_HOUR,
    roundTime: now - 4 * ONE_HOUR,
    seed: 3,
    used: 255,
  });
  const { lottery } = open();
  expect(lottery.useLot(8)).toBe(lottery.getLot(8));
  world.wait(3 * ONE_HOUR);
  expect(lottery.isReady()).toBe(false);
  world.wait(ONE_HOUR);
  expect(lottery.isReady()).toBe(true);
  open();
  expect(lottery.save()).toMatchObject({ seed: 4, used: 0 });
});

test('the lottery needs the fifth level, and an old record counts as a first crate already opened', () => {
  const { world, open } = enter({ lastRefreshTime: 5, roundTime: 0 });
  expect(open().lottery.save().roundTime).toBe(1);
  world.player.level = 3;
  world.game.energyLottery.onChangeGameLevel();
  expect(world.game.energyLottery.isReady()).toBe(false);
  world.player.exp = world.game.gameLevel.nextLevelThreshold();
  world.game.gameLevel.moveToNextLevel();
  expect(world.game.energyLottery.isReady()).toBe(true);
});
