import { beforeAll, expect, test } from 'vitest';
import { ONE_DAY, ONE_HOUR } from '../../../framework/core/time/durations';
import { quarvel } from '../../../framework/quarvel';
import { Product } from '../../../framework/store/Product';
import { TileModel } from '../../../framework/store/tiles/TileModel';
import { VirtualProducts } from '../../../framework/store/VirtualProducts';
import { handClock } from '../../model/testing/handClock';
import { TestWorld } from '../../model/testing/TestWorld';
import { islandProducts } from './islandProducts';

beforeAll(() => void Object.assign(VirtualProducts, islandProducts));

const tileOf = (key: string) => TileModel.Create(Product.Create(key));
const buy = (key: string) => tileOf(key).buy(() => {});
/** The tiles for energy that the player sees: a price, or that he has to wait. */
const look = () =>
  ['buyEnergy350', 'buyEnergy700', 'buyEnergy']
    .map(tileOf)
    .filter((tile) => tile.isEnabled())
    .map((tile) => (tile.isAvailable() ? tile.getCurrentPrice() : 'wait'));

test('the first energy of a day is cheap, the next one dearer, and each price comes back after a day', () => {
  const world = new TestWorld();
  world.start().setCoins(2500);
  const energy = quarvel.lives.amount;
  expect([look(), buy('buyEnergy350'), look()]).toEqual([[350], true, ['wait', 700]]);
  world.wait(ONE_HOUR);
  expect([buy('buyEnergy350'), buy('buyEnergy700'), look()]).toEqual([false, true, ['wait', 'wait', 1050]]);
  expect([buy('buyEnergy'), buy('buyEnergy'), world.game.coins]).toEqual([true, false, 400]);
  expect([quarvel.lives.amount, world.openedWindows.at(-1)]).toEqual([energy + 270, 'SoftCurrencyShopWindow']);
  world.restart();
  world.wait(ONE_DAY - ONE_HOUR);
  expect(look()).toEqual([350, 'wait']);
  world.wait(ONE_HOUR);
  expect(look()).toEqual([350]);
});

test('who set his clock back waits a day at most', () => {
  const world = new TestWorld();
  world.start().setCoins(350);
  handClock.now += 30 * ONE_DAY;
  buy('buyEnergy350');
  world.stop();
  handClock.now -= 30 * ONE_DAY;
  world.start();
  const end = tileOf('buyEnergy350').getProductDescription()!.countdown!;
  expect(end - Date.now()).toSatisfy((left) => left > ONE_DAY - ONE_HOUR && left <= ONE_DAY);
});

test('rubies become coins in one save, or nothing happens', () => {
  const world = new TestWorld({ player: { gold: 100 } });
  world.start();
  expect([buy('softCurrencySmall'), buy('softCurrencySmall')]).toEqual([true, false]);
  world.restart();
  expect([world.player.gold, world.game.coins]).toEqual([20, 400]);
});
