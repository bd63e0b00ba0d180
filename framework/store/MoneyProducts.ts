import type { Reward } from '../data/rewards/Reward';
import type { ProductRow } from './ProductRow';

/** Something that is sold for money. Where nobody can pay, watching adverts earns a part of it. */
export interface MoneyProductRow extends ProductRow {
  /** In US dollars. */
  price: number;
  reward: Reward;
  /** So many adverts earn so much. */
  videoPrice: number;
  videoReward: Reward;
}

export interface MoneyProduct extends MoneyProductRow {
  readonly key: string;
}

/** Everything that is sold for money, by key. Each game brings its own goods. */
export const MoneyProducts: Record<string, MoneyProductRow> = {};
