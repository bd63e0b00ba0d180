import { clone } from '../core/styles/clone';
import type { Reward } from '../data/rewards/Reward';
import type { ProductRow } from './ProductRow';

/** Identifiers of a product in the stores of the platforms. */
export interface StoreIds {
  /** Name of the product's page on the game server. */
  facebook: string;
  android: string;
  ios: string;
  instant?: string;
  yandex?: string;
  /** Only subscriptions: other products are sold on OK by their key. */
  ok?: string;
  /** Service number; also the item number on FotoStrana. */
  mymailru: number;
}

/** A product sold for money. In builds without payments, watching ads earns a smaller reward instead. */
export interface MoneyProductRow extends ProductRow {
  id: StoreIds;
  title: string;
  description: string;
  /** Path of the image that payment dialogs and the purchase notice show. */
  image: string;
  /** US dollars. */
  price: number;
  /** Crossed out in sale windows. */
  oldPrice?: number;
  reward?: Reward;
  /** Granted instead of `reward` when the purchase is delivered after a restart: the level it was for is over. */
  compensateReward?: Reward;
  /** Number of ads that earn `videoReward`; 10 per dollar without it. */
  videoPrice?: number;
  videoReward?: Reward;
  /** Text of the purchase notice, with its placeholders. */
  boughtMessage?: string;
  boughtMessageParams?: Record<string, string>;
  /** Amount shown in sale windows: a number, a text or the key of a text. */
  label?: string | number;
  type?: 'subscription';
  /** Free period of a subscription, and the time between two payments. */
  trial?: string;
  period?: string;
  /** Called when a purchase is delivered, in the same save. The feature that sells the product sets it. */
  onBought?(): void;
  /** Extra moves in a level, and bonus pieces on top. */
  moves?: number;
  bonus?: number;
}

export interface MoneyProduct extends MoneyProductRow {
  readonly key: string;
}

/** The catalogue in effect, by key. Stays empty in builds without payments and ads. */
export const MoneyProducts: Record<string, MoneyProductRow> = {};

/** Returns a deep copy of the product. Keys can come from servers and saves, so unknown ones are expected. */
export function findMoneyProduct(key: string): MoneyProduct | undefined {
  return Object.hasOwn(MoneyProducts, key) ? { ...clone(MoneyProducts[key]!, true), key } : undefined;
}

/** Returns the key of a product that Facebook names by its page, such as "500gold.html". */
export const searchProductId = (id: string): string =>
  Object.keys(MoneyProducts).find((key) => MoneyProducts[key]!.id.facebook === id) ?? id;
