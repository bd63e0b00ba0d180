/*
 * Buys products by key in a simulated world and checks prices, waits, balances and opened windows.
 * Time passes through `world.wait`, and a restart shows what has survived in the save. The helpers
 * build a new tile for each call, so whatever one purchase changes for the next must be kept
 * outside the tiles.
 */
import { beforeAll, expect, test } from 'vitest';
import { RewardedAdsManager } from '../../../framework/ads/RewardedAdsManager';
import { ONE_DAY, ONE_HOUR } from '../../../framework/core/time/durations';
import { quarvel } from '../../../framework/quarvel';
import { Product } from '../../../framework/store/Product';
import { TileModel } from '../../../framework/store/tiles/TileModel';
import { VirtualProducts } from '../../../framework/store/VirtualProducts';
import { handClock } from '../../model/testing/handClock';
import { TestWorld } from '../../model/testing/TestWorld';
import { islandProducts } from './islandProducts';

// The rows must be registered before `tileOf` can create a product from its key.
beforeAll(() => void Object.assign(VirtualProducts, islandProducts));

const tileOf = (key: string) => TileModel.Create(Product.Create(key));
const buy = (key: string) => tileOf(key).buy(() => {});
/** Returns the listed energy tiles, each as its price or "wait". */
const look = () =>
  ['buyEnergy350', 'buyEnergy700', 'buyEnergy']
    .map(tileOf)
    .filter((tile) => tile.isEnabled())
    .map((tile) => (tile.isAvailable() ? tile.getCurrentPrice() : 'wait'));

test('energy costs more with each purchase, and each price comes back a day after it was paid', () => {
  const world = new TestWorld();
  world.start().setCoins(2500);
  const energy = quarvel.lives.amount;
  // While 350 can be bought it hides the dearer tiles. Once it waits, 700 appears beside it.
  expect([look(), buy('buyEnergy350'), look()]).toEqual([[350], true, ['wait', 700]]);
  world.wait(ONE_HOUR);
  expect([buy('buyEnergy350'), buy('buyEnergy700'), look()]).toEqual([false, true, ['wait', 'wait', 1050]]);
  // The three purchases cost 350 + 700 + 1050 = 2100 of the 2500 coins. The 400 left don't pay for
  // another, so the last one is refused.
  expect([buy('buyEnergy'), buy('buyEnergy'), world.game.coins]).toEqual([true, false, 400]);
  // Three purchases of 90 energy make 270. The refused one has opened the shop for coins.
  expect([quarvel.lives.amount, world.openedWindows.at(-1)]).toEqual([energy + 270, 'SoftCurrencyShopWindow']);
  world.restart();
  world.wait(ONE_DAY - ONE_HOUR);
  // The first purchase is now 24 hours old, the second 23, so 350 is back while 700 still waits.
  expect(look()).toEqual([350, 'wait']);
  world.wait(ONE_HOUR);
  // The wait of 700 has ended too, so 350 hides it again.
  expect(look()).toEqual([350]);
});

test.each(['closed', 'running'])("a clock set back after a purchase doesn't prolong the wait, game %s", (how) => {
  const world = new TestWorld();
  world.start().setCoins(350);
  buy('buyEnergy350');
  if (how === 'closed') world.stop();
  // The stored purchase now lies 30 days in the future. Uncorrected, its wait would last 31 days.
  // A closed game corrects the time on loading, a running one in `getBuyTime`.
  handClock.error = -30 * ONE_DAY;
  if (how === 'closed') world.start();
  expect(look()).toEqual(['wait', 700]);
  world.wait(ONE_DAY);
  expect(look()).toEqual([350]);
  // The clock is shared, so its error must not reach the next test.
  handClock.error = 0;
});

test('energy for an ad is paid as soon as the ad has ended, and a window only shows it', () => {
  const world = new TestWorld();
  world.start();
  const rewards: unknown[] = [];
  world.onWindow = (_name, reward) => void rewards.push(reward);
  const energy = quarvel.lives.amount;
  quarvel.rewardedAdsManager = new RewardedAdsManager();
  // Reports the ad as watched at once, so the energy must have arrived when `buy` returns.
  quarvel.rewardedAdsManager.playRewarded = (onWatched) => onWatched();
  buy('energyForVideo');
  expect([quarvel.lives.amount - energy, rewards]).toEqual([30, [{ reward: { energy: 30 }, isPaid: true }]]);
});

test('coins are bought for gold in one save, and without enough gold nothing changes', () => {
  const world = new TestWorld({ player: { gold: 100 } });
  world.start();
  // The first purchase leaves 100 - 80 = 20 gold, too little for a second.
  expect([buy('softCurrencySmall'), buy('softCurrencySmall')]).toEqual([true, false]);
  world.restart();
  expect([world.player.gold, world.game.coins]).toEqual([20, 400]);
});
