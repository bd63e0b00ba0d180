/*
 * Builds the rows of the island's shop with one helper for each repeated kind of product, which
 * fills the common fields and names the tile class that sells it. `more` is spread last, so an
 * entry can add fields or replace the defaults. The record's keys also serve as keys of the stored
 * buy times, so renaming an energy product that waits would lose its running wait.
 */
import { ONE_DAY, ONE_HOUR } from '../../../framework/core/time/durations';
import type { ProductRow } from '../../../framework/store/ProductRow';
import { BuyEnergyTileModel } from './BuyEnergyTileModel';
import { EnergyForVideoTileModel } from './EnergyForVideoTileModel';
import { EnergyLotteryTileModel } from './EnergyLotteryTileModel';
import { SoftCurrencyTileModel } from './SoftCurrencyTileModel';

/**
 * The reward is 90 at each price, so the discounts compare with the full 1050: 350 is a third of
 * it and 700 two thirds. `disableProductIds` names the cheaper offers that come first.
 */
const energy = (price: number, more: ProductRow = {}): ProductRow => ({
  icon: 'energy_for_coins_png',
  title: 'messages:LivesShopWindow.products.buyEnergy',
  price,
  priceIcon: 'shop_coin_png',
  rewardsIcon: 'shop_energy_png',
  reward: 90,
  TileModelClass: BuyEnergyTileModel,
  ...more,
});

/**
 * The reward is also part of `realProductId`: 300 coins give `coins300`, so changing a reward
 * changes that id too.
 */
const coins = (size: string, price: number, reward: number, more: ProductRow = {}): ProductRow => ({
  icon: `soft_currency_${size}_png`,
  title: 'messages:LivesShopWindow.products.softCurrencyLarge',
  price,
  priceIcon: 'shop_gold_png',
  rewardsIcon: 'shop_coin_png',
  reward,
  realProductId: `coins${reward}`,
  TileModelClass: SoftCurrencyTileModel,
  ...more,
});

/**
 * Without a timeout, as in the entry for 5 energy, the tile falls back to its own wait, normally 5
 * seconds.
 */
const energyForAdvert = (reward: number, more: ProductRow = {}): ProductRow => ({
  icon: 'energy_for_video_png',
  title: 'messages:LivesShopWindow.products.buyEnergy',
  rewardsIcon: 'shop_energy_png',
  reward,
  TileModelClass: EnergyForVideoTileModel,
  ...more,
});

/** Products that need no money: energy from the lottery, for coins or for ads, and coins for gold. */
export const islandProducts: Record<string, ProductRow> = {
  energyLottery: {
    icon: 'energy_lottery_png',
    title: 'messages:LivesShopWindow.products.energyLottery',
    TileModelClass: EnergyLotteryTileModel,
  },
  buyEnergy350: energy(350, { discount: '66%', timeout: ONE_DAY }),
  buyEnergy700: energy(700, { discount: '33%', timeout: ONE_DAY, disableProductIds: ['buyEnergy350'] }),
  buyEnergy: energy(1050, { disableProductIds: ['buyEnergy350', 'buyEnergy700'] }),

  energyForVideo: energyForAdvert(30, { timeout: ONE_HOUR }),
  energyForVideoShort: energyForAdvert(5),

  softCurrencyVerySmall: coins('very_small', 30, 100),
  softCurrencySmall: coins('small', 80, 300),
  softCurrencyMedium: coins('medium', 250, 1000),
  softCurrencyLarge: coins('large', 600, 3000, { discount: '50%' }),
};
