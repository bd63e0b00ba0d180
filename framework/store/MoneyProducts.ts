import type { Reward } from '../data/rewards/Reward';
import type { ProductRow } from './ProductRow';

/** A product sold for money. In builds without payments, watching ads earns a smaller reward instead. */
export interface MoneyProductRow extends ProductRow {
  /** US dollars. */
  price: number;
  reward: Reward;
  /** Number of ads that earn `videoReward`. */
  videoPrice: number;
  videoReward: Reward;
}

export interface MoneyProduct extends MoneyProductRow {
  readonly key: string;
}

/** Everything that is sold for money, by key. Each game fills the table at start. */
export const MoneyProducts: Record<string, MoneyProductRow> = {};
