import type { Reward } from '../data/rewards/Reward';
import type { TileModelClass } from './tiles/TileModel';

/** Something for sale, as its table tells it. */
export interface ProductRow {
  /** The row's place in its table; a product made from it knows it. */
  key?: string;
  title?: string;
  /** A frame of the shop's own bundle. */
  icon?: string;
  price?: number;
  /** Frames of the reward icons: with the price, and with what is sold. */
  priceIcon?: string;
  rewardsIcon?: string;
  /** What the price buys; energy, lives or coins by their number. */
  reward?: Reward | number;
  /** What is saved, as the badge says it: "66%". */
  discount?: string;
  /** Milliseconds after a purchase until the next one. */
  timeout?: number;
  /** Not on offer while one of these can be bought. */
  disableProductIds?: readonly string[];
  /** What is sold in its place where everything costs money. */
  realProductId?: string;
  /** Can be earned by adverts, whose arrival changes the tile. */
  waitRewardedAds?: boolean;
  /** How the tile behaves; a plain one without. */
  TileModelClass?: TileModelClass;
}
