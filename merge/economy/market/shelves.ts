import { TABS } from '../../../framework/store/TABS';
import type { UnitKind } from '../../model/UnitRecord';

/** Currencies (`priceType`) of the units shop. Free products have none. */
export const COIN_PRICE = 0;
export const RUBY_PRICE = 1;

export interface ShelfRow {
  unit: UnitKind;
  /** Undefined for a free product. */
  price?: number;
  priceType?: typeof COIN_PRICE | typeof RUBY_PRICE;
  tab: number;
  /** Number of units in one purchase. */
  amount: number;
  /** Number of purchases until the next delivery. */
  left: number;
}

/** A row without its unit family, which depends on the player's progress. */
type ShelfTemplate = Omit<ShelfRow, 'unit'> & { stage: number };

const { UNITS_FRUIT, UNITS_RESOURCE, UNITS_DISCOUNT } = TABS;
const coins = (price: number) => ({ price, priceType: COIN_PRICE }) as const;
const rubies = (price: number) => ({ price, priceType: RUBY_PRICE }) as const;
const unit = (code: string, stage: number) => ({ code, stage });

export const DEFAULT_PRODUCTS: readonly ShelfRow[] = [
  { unit: unit('herochest', 0), ...coins(55), tab: UNITS_DISCOUNT, amount: 1, left: 2 },
  { unit: unit('herochest', 1), ...rubies(35), tab: UNITS_DISCOUNT, amount: 1, left: 2 },
  { unit: unit('herochest', 2), ...rubies(95), tab: UNITS_DISCOUNT, amount: 1, left: 2 },
  { unit: unit('crystal', 0), ...coins(75), tab: UNITS_DISCOUNT, amount: 1, left: 1 },
  { unit: unit('crystal', 3), ...rubies(195), tab: UNITS_DISCOUNT, amount: 1, left: 1 },
  { unit: unit('freechest', 0), tab: UNITS_DISCOUNT, amount: 1, left: 1 },
  { unit: unit('worker', 4), ...rubies(150), tab: UNITS_DISCOUNT, amount: 2, left: 2 },
  { unit: unit('sacks', 0), tab: UNITS_FRUIT, amount: 1, left: 1 },
  { unit: unit('sacks', 2), ...coins(150), tab: UNITS_FRUIT, amount: 1, left: 3 },
];

/** Repeated for every discovered fruit. */
export const FRUIT_TEMPLATE: readonly ShelfTemplate[] = [
  { stage: 4, ...coins(75), tab: UNITS_FRUIT, amount: 5, left: 3 },
  { stage: 4, ...rubies(25), tab: UNITS_FRUIT, amount: 10, left: 3 },
];

/** Chests of the current building resource. */
export const RESOURCE_CHESTS_TEMPLATE: readonly ShelfTemplate[] = [
  { stage: 0, tab: UNITS_RESOURCE, amount: 1, left: 1 },
  { stage: 1, ...coins(135), tab: UNITS_RESOURCE, amount: 1, left: 2 },
  { stage: 2, ...rubies(75), tab: UNITS_RESOURCE, amount: 1, left: 2 },
];

/** Units of the current building resource. Each stage costs three times the one before. */
export const RESOURCE_TEMPLATE = { priceType: COIN_PRICE, tab: UNITS_RESOURCE, amount: 1, left: 5 } as const;

interface ResourcePrices {
  /** Price of the first stage. */
  basicPrice: number;
  /** Number of stages for sale. */
  stages: number;
}
export const RESOURCE_DATA: Readonly<Record<string, ResourcePrices> & { default: ResourcePrices }> = {
  wood: { basicPrice: 25, stages: 4 },
  stone: { basicPrice: 30, stages: 5 },
  wagon: { basicPrice: 35, stages: 5 },
  default: { basicPrice: 50, stages: 6 },
};

/** Items of the next hero. Each row is put at the front, so the last one is shown first. */
export const HERO_ITEMS_TEMPLATE: readonly ShelfTemplate[] = [
  { stage: 1, ...rubies(25), tab: UNITS_DISCOUNT, amount: 1, left: 3 },
  { stage: 0, ...coins(35), tab: UNITS_DISCOUNT, amount: 1, left: 3 },
];

/** Interval between deliveries, and the gold price of an immediate one. */
export const DELIVERIES: Readonly<Record<number, { timeout: string; refreshPrice: number }>> = {
  [UNITS_FRUIT]: { timeout: '270 minutes', refreshPrice: 29 },
  [UNITS_RESOURCE]: { timeout: '5 hours', refreshPrice: 49 },
  [UNITS_DISCOUNT]: { timeout: '6 hours', refreshPrice: 99 },
};
