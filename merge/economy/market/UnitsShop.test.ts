import { expect, test, vi } from 'vitest';
import { ONE_HOUR } from '../../../framework/core/time/durations';
import { quarvel } from '../../../framework/quarvel';
import { TABS } from '../../../framework/store/TABS';
import { TileModel } from '../../../framework/store/tiles/TileModel';
import { handClock } from '../../model/testing/handClock';
import { meadow } from '../../model/testing/islandLevel';
import { TestWorld } from '../../model/testing/TestWorld';
import { COIN_PRICE } from './shelves';

const { UNITS_FRUIT, UNITS_RESOURCE, UNITS_DISCOUNT } = TABS;

const shelf = (world: TestWorld, tab: number) => {
  const shop = world.game.unitsShop[tab]!;
  shop.init();
  return shop.generateProducts();
};
const describe = (world: TestWorld, tab: number) =>
  shelf(world, tab).map(({ unit, price, priceType, amount, left }) => {
    const asked = price === undefined ? 'free' : `${price} ${priceType === COIN_PRICE ? 'coins' : 'rubies'}`;
    return `${unit.code} ${unit.stage}: ${amount} for ${asked}, ${left} left`;
  });
const buy = (world: TestWorld, tab: number, place: number) => {
  return TileModel.Create(shelf(world, tab)[place]!).buy(() => {});
};
const rich = { gold: 1000, level: 5 };

test('each shelf offers products made of units that the player has discovered', () => {
  const world = new TestWorld();
  world.start();
  const { unitsLibrary } = world.game;
  expect(describe(world, UNITS_FRUIT)).toEqual(['sacks 0: 1 for free, 1 left', 'sacks 2: 1 for 150 coins, 3 left']);
  for (const code of ['apple', 'wheat', 'stone']) unitsLibrary.openUnit({ code, stage: 0 });
  expect(describe(world, UNITS_FRUIT).slice(2)).toEqual([
    'wheat 4: 5 for 75 coins, 3 left',
    'apple 4: 5 for 75 coins, 3 left',
    'wheat 4: 10 for 25 rubies, 3 left',
    'apple 4: 10 for 25 rubies, 3 left',
  ]);
  expect(describe(world, UNITS_RESOURCE)).toEqual([
    'stonechest 0: 1 for free, 1 left',
    'stonechest 1: 1 for 135 coins, 2 left',
    'stonechest 2: 1 for 75 rubies, 2 left',
    ...[30, 90, 270, 810, 2430].map((price, stage) => `stone ${stage}: 1 for ${price} coins, 5 left`),
  ]);
  expect(describe(world, UNITS_DISCOUNT)).toEqual([
    'king 0: 1 for 35 coins, 3 left',
    'king 1: 1 for 25 rubies, 3 left',
    'herochest 0: 1 for 55 coins, 2 left',
    'herochest 1: 1 for 35 rubies, 2 left',
    'herochest 2: 1 for 95 rubies, 2 left',
    'crystal 0: 1 for 75 coins, 1 left',
    'crystal 3: 1 for 195 rubies, 1 left',
    'freechest 0: 1 for free, 1 left',
    'worker 4: 2 for 150 rubies, 2 left',
  ]);
});

test('price, units and shelf are stored in one save, before the cart has brought the units', () => {
  const world = new TestWorld({ player: rich });
  world.start().setCoins(100);
  const workers = shelf(world, UNITS_DISCOUNT).findIndex(({ unit }) => unit.code === 'worker');
  const count = (code: string) => Object.values(world.describe()).filter((unit) => unit.startsWith(code)).length;
  const before = world.describe();
  expect([buy(world, UNITS_DISCOUNT, 0), buy(world, UNITS_DISCOUNT, workers), buy(world, UNITS_FRUIT, 1)]).toEqual([
    true,
    true,
    false,
  ]);
  expect([world.game.coins, world.player.gold, world.openedWindows.at(-1)]).toEqual([
    65,
    850,
    'SoftCurrencyShopWindow',
  ]);
  expect([count('king'), count('worker'), Object.keys(world.describe()).length]).toEqual([
    1,
    2,
    Object.keys(before).length + 3,
  ]);
  const island = world.describe();
  world.restart();
  expect([world.game.coins, world.player.gold, world.describe()]).toEqual([65, 850, island]);
  expect(
    shelf(world, UNITS_DISCOUNT).flatMap(({ left }, place) => (place === 0 || place === workers ? left : [])),
  ).toEqual([2, 1]);
});

test('a purchase fails when the island has too few free cells', () => {
  const wood = { code: 'wood', stage: 0 };
  const cells = Array.from({ length: 15 }, (_, place) => [`${place % 4}_${Math.floor(place / 4)}`, wood]);
  const world = new TestWorld({ level: meadow(4), player: rich, units: Object.fromEntries(cells.slice(0, 14)) });
  world.start();
  const hints: unknown[] = [];
  world.game.onHintMessage = (...hint) => void hints.push(hint);
  const workers = shelf(world, UNITS_DISCOUNT).findIndex(({ unit }) => unit.code === 'worker');
  expect([world.game.map.countEmptySlots(), buy(world, UNITS_DISCOUNT, workers), world.player.gold]).toEqual([
    1,
    false,
    1000,
  ]);
  expect(hints).toEqual([['messages:Spawn.nospace', true, { left: 1 }]]);
});

test('sold-out products come back with the next delivery, also after a restart', () => {
  const world = new TestWorld({ player: rich });
  world.start();
  const sendPush = vi.spyOn(quarvel.localPushes, 'sendPush');
  const shop = () => world.game.unitsShop[UNITS_FRUIT]!;
  expect(shop().getFreeProduct()?.unit.code).toBe('sacks');
  world.wait(ONE_HOUR);
  expect([buy(world, UNITS_FRUIT, 0), buy(world, UNITS_FRUIT, 0)]).toEqual([true, false]);
  expect(sendPush.mock.calls.at(-1)).toEqual(['FREE_CHEST', 3.5 * ONE_HOUR]);
  expect(world.events.at(-1)).toMatchObject({ type: 'buyfreeunit', data: { tab: UNITS_FRUIT } });
  world.restart();
  world.wait(3 * ONE_HOUR);
  expect(shop().getFreeProduct()).toBeUndefined();
  world.wait(ONE_HOUR / 2);
  expect(shop().getFreeProduct()?.unit.code).toBe('sacks');

  buy(world, UNITS_FRUIT, 0);
  world.stop();
  handClock.advance(5 * ONE_HOUR);
  world.start();
  expect(shop().getFreeProduct()?.unit.code).toBe('sacks');
});

test('gold brings the next delivery at once, but only after a purchase', () => {
  const world = new TestWorld({ player: rich });
  world.start();
  const shop = world.game.unitsShop[UNITS_RESOURCE]!;
  shop.init();
  expect(shop.buyRefresh()).toBe(false);
  buy(world, UNITS_RESOURCE, 0);
  expect([shop.buyRefresh(), world.player.gold, shop.getFreeProduct()?.left]).toEqual([true, 951, 1]);
});
