import type { Config } from '../../core/config/Config';
import { gameHas } from '../../core/config/features';
import { findSource } from '../../core/platform/sources';
import { overrideStyles } from '../../core/styles/overrideStyles';
import type { MoneyProduct, MoneyProductRow } from '../MoneyProducts';
import { PACK_PRODUCTS, WHISKERTUMBLE_PRODUCTS } from './PACK_PRODUCTS';
import { PRODUCTS } from './PRODUCTS';

export type Catalogue = Record<string, MoneyProductRow>;

export type CatalogueSettings = Pick<Config, 'type' | 'name' | 'features' | 'source' | 'products'>;

type Changes = Record<string, Partial<MoneyProductRow>>;

const rubies = (gold: number, videoGold: number) => ({ reward: { gold }, videoReward: { gold: videoGold } });
/** In the merge game `gold` means rubies, which are worth more than the gold of other games. */
const mergeChanges: Changes = {
  gold500: rubies(200, 50),
  gold1800: rubies(900, 200),
  gold3800: rubies(2100, 600),
  gold6000: rubies(3500, 1000),
  gold25000: rubies(14_000, 4000),
};

/** Changes that the rows of platforms name. */
const platformChanges = {
  /** The highest price of Apple's store. */
  appleLimit: { epicPack: { price: 99.99 } },
  /** For stores without prices below one dollar, or without steps between some prices. */
  steppedPrices: {
    cellPack05: { price: 0.99, oldPrice: 9.99 },
    linePack074: { price: 1.99, oldPrice: 19.99 },
    colorPack10: { price: 2.99, oldPrice: 29.99 },
    lives074: { price: 1.99, oldPrice: 19.99 },
    unlimitedLives05: { price: 0.99, oldPrice: 9.99 },
  },
  phoneSubscription: {
    subsWeek: {
      price: 4.99,
      trial: '3 days',
      period: '1 week',
      title: 'messages:Shop.SubsWeek.ThreeDays.Title',
      description: 'messages:Shop.SubsWeek.ThreeDays.Description',
    },
  },
} satisfies Record<string, Changes>;

const energyIcon = { icon: 'boosters_sale_energy_png' };
const amounts = [2, 3, 5, 7, 30];
const match3Ids = [
  [5, 6, 7],
  [5, 6, 7],
  [0, 1, 5, 6, 7],
  [0, 1, 5, 6, 7],
  [0, 1, 5, 6, 7],
];
const match3Amounts = [1, 2, 3, 5, 18];

/** Returns the products of one game on one platform, with this build's changes. */
export function createCatalogue(game: CatalogueSettings): Catalogue {
  const { type, source, products = {} } = game;
  const isWordGame = gameHas('wordBoosters', game);
  const isCardGame = type === 'solitaire' && !gameHas('noPacks', game);
  const catalogue = structuredClone({
    ...PRODUCTS,
    ...((isWordGame || isCardGame || type === 'match3' || type === 'differences') && PACK_PRODUCTS),
    ...(isWordGame && WHISKERTUMBLE_PRODUCTS),
  });
  const change = (changes: Changes) => {
    for (const [key, fields] of Object.entries(changes)) if (catalogue[key]) Object.assign(catalogue[key], fields);
  };
  const setBoosters = (ids: (pack: number) => number[], counts = amounts) =>
    Object.keys(PACK_PRODUCTS).forEach((key, pack) => {
      const boosters = Object.fromEntries(ids(pack).map((id) => [id, counts[pack]!]));
      catalogue[key]!.reward = { ...catalogue[key]!.reward, boosters };
    });

  if (type === 'merge') change(mergeChanges);
  if (type === 'differences') setBoosters(() => [8, 9]);
  if (type === 'match3') setBoosters((pack) => match3Ids[pack]!, match3Amounts);
  if (isCardGame) {
    change({ addMoves1: { price: 1.49 } });
    setBoosters(() => [10, 11, 12]);
  }
  if (isWordGame) setBoosters(() => [13, 14, 15]);
  for (const table of findSource(source).products ?? []) change(platformChanges[table]);
  if (gameHas('energyIcon', game)) change({ lives3: energyIcon, lives074: energyIcon });
  return applySettings(catalogue, products);
}

/** Returns the same products as a game server loads them: each row has its key. */
export const getProducts = (settings: CatalogueSettings): Record<string, MoneyProduct> =>
  Object.fromEntries(Object.entries(createCatalogue(settings)).map(([key, row]) => [key, { ...row, key }]));

function applySettings(catalogue: Catalogue, products: NonNullable<CatalogueSettings['products']>): Catalogue {
  for (const [key, changes] of Object.entries(products)) {
    if (changes) catalogue[key] = overrideStyles(catalogue[key] ?? {}, changes) as MoneyProductRow;
    else delete catalogue[key];
  }
  return catalogue;
}
