import { expect, test, vi } from 'vitest';
import { ONE_HOUR } from '../../../framework/core/time/durations';
import { quarvel } from '../../../framework/quarvel';
import { TestWorld, type WorldOptions } from '../../model/testing/TestWorld';
import { Barrel, type BarrelItem } from './Barrel';
import { BarrelPlanner } from './BarrelPlanner';

const SECOND = 1000;
const [rubies, chest, workers] = Barrel.ITEMS as [BarrelItem, BarrelItem, BarrelItem];

/** Starts a game with adverts. `watch` ends the open advert; each advert reports its reward twice. */
function start(options: WorldOptions = { player: { level: 3 } }) {
  const world = new TestWorld(options);
  const adverts: (() => void)[] = [];
  const barrels: Barrel[] = [];
  const restart = () => {
    world.start();
    Object.assign(quarvel.rewardedAdsManager, {
      isAvailable: () => true,
      loadAndPlay: (onWatched: () => void) => void adverts.push(onWatched),
    });
    new BarrelPlanner(world.game).onCreateBarrel = (barrel) => void barrels.push(barrel);
  };
  const watch = () => {
    const onWatched = adverts.pop();
    onWatched?.();
    onWatched?.();
    return onWatched !== undefined;
  };
  restart();
  return { world, barrels, restart, watch };
}

test('a barrel comes soon after the start, and the next one three hours after it was opened', () => {
  const { world, barrels, restart, watch } = start();
  world.wait(10 * SECOND);
  expect(barrels).toHaveLength(1);
  barrels[0]!.showItemAds(rubies);
  watch();
  world.wait(2 * ONE_HOUR);
  restart();
  world.wait(ONE_HOUR - 20 * SECOND);
  expect(barrels).toHaveLength(1);
  world.wait(30 * SECOND);
  expect(barrels).toHaveLength(2);
});

test('no barrel comes before the level of its rule', () => {
  const { world, barrels } = start({ player: { level: 2 } });
  world.wait(ONE_HOUR);
  expect(barrels).toHaveLength(0);
  quarvel.user.level = 3;
  world.wait(10 * SECOND);
  expect(barrels).toHaveLength(1);
});

test('an item is paid for and placed once, after the advert, and never without money or free cells', () => {
  const { world, watch } = start();
  const { game } = world;
  const barrel = new Barrel(game);
  const onCollect = vi.fn();
  barrel.on('collect', onCollect);
  quarvel.user.setGold(9);
  game.coins = 49;
  for (const item of [workers, chest]) {
    barrel.showItemAds(item);
    expect(watch()).toBe(false);
  }
  quarvel.user.setGold(25);
  const free = game.map.countEmptySlots();
  barrel.showItemAds(workers);
  barrel.showItemAds(workers);
  expect([quarvel.user.gold, game.map.countEmptySlots()]).toEqual([25, free]);
  watch();
  watch();
  expect([quarvel.user.gold, free - game.map.countEmptySlots(), onCollect.mock.calls.length]).toEqual([15, 2, 1]);

  const last = new Barrel(game);
  while (game.map.countEmptySlots() > 1) game.addUnits(game.createUnit({ code: 'apple', stage: 0 }));
  last.showItemAds(workers);
  expect([watch(), world.hints.at(-1)]).toEqual([false, 'messages:Spawn.nospace']);
  last.showItemAds(rubies);
  expect([watch(), game.map.countEmptySlots()]).toEqual([true, 0]);
});
