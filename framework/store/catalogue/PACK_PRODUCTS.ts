import type { MoneyProductRow } from '../MoneyProducts';
import { createRow, tileTexts } from './createRow';

type Boosters = Record<number, number>;

const pack = (name: string, mymailru: number, price: number, gold: number, boosters: Boosters) =>
  createRow(`${name}pack`, mymailru, price, tileTexts(`${name}Pack`), {
    reward: { gold, boosters },
    icon: `${name}_pack_png`,
  });

const wordPack = (key: string, mymailru: number, price: number, oldPrice: number, id: number, icon: string) =>
  createRow(key.toLowerCase(), mymailru, price, tileTexts(key), {
    reward: { boosters: { [id]: 10 } },
    oldPrice,
    label: 'x10',
    icon,
  });

/** Gold with boosters, for games that have boosters. `createCatalogue` says which ids each game uses. */
export const PACK_PRODUCTS: Record<string, MoneyProductRow> = {
  sweetPack: pack('sweet', 35, 5.99, 500, { 0: 1, 1: 1 }),
  jamPack: pack('jam', 36, 12.99, 1800, { 0: 1, 1: 1, 2: 1 }),
  tastyPack: pack('tasty', 40, 25.99, 3800, { 0: 3, 1: 3, 2: 3 }),
  honeyPack: pack('honey', 37, 39.99, 6000, { 0: 5, 1: 5, 2: 5 }),
  epicPack: pack('epic', 38, 129.99, 25_000, { 0: 20, 1: 20, 2: 20 }),
};

/** Boosters of the two word games. */
export const WHISKERTUMBLE_PRODUCTS: Record<string, MoneyProductRow> = {
  highlightPack1: wordPack('highlightPack1', 66, 0.99, 1.99, 13, 'highlight'),
  eyePack2: wordPack('eyePack2', 67, 1.99, 4.99, 14, 'eye'),
  hintBoosterBeforePack3: wordPack('hintBoosterBeforePack3', 68, 2.99, 6.99, 15, 'bonus_hint_sale_png'),
};
