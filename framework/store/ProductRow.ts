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
  /** How much energy or how many coins the price buys; what is sold for money may give several things. */
  reward?: number | Reward;
  /** What is saved, as the badge says it: "66%". */
  discount?: string;
  /** Milliseconds after a purchase until the next one. */
  timeout?: number;
  /** Not on offer while one of these can be bought. */
  disableProductIds?: readonly string[];
  /** How the tile behaves; a plain one without. */
  TileModelClass?: TileModelClass;
}
