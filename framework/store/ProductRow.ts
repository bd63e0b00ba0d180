import type { Reward } from '../data/rewards/Reward';
import type { TileModelClass } from './tiles/TileModel';

/** A row of a product table. */
export interface ProductRow {
  /** Key of the row in its table; set on products made from the row. */
  key?: string;
  title?: string;
  /** Frame name in the `tile_shop` bundle. */
  icon?: string;
  /** Animation over the icon, from the lives shop's animation file. */
  animation?: string;
  price?: number;
  /** Frames of the `reward_icons` bundle: currency of the price, and kind of the reward. */
  priceIcon?: string;
  rewardsIcon?: string;
  /** Amount of energy or coins. Products sold for money have a reward record instead. */
  reward?: number | Reward;
  /** Discount as shown on the badge: "66%". */
  discount?: string;
  /** Milliseconds between two purchases. */
  timeout?: number;
  /** The product is hidden while one of these can be bought. */
  disableProductIds?: readonly string[];
  /** Product sold for money instead, on platforms that demand it for soft currency. */
  realProductId?: string;
  /** Behaviour of the tile; defaults to `TileModel`. */
  TileModelClass?: TileModelClass;
}
