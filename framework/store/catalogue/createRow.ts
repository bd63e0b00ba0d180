import type { MoneyProductRow, StoreIds } from '../MoneyProducts';

type Texts = Pick<MoneyProductRow, 'title' | 'description' | 'boughtMessage'>;
type Extras = Partial<Omit<MoneyProductRow, 'id'>> & { ids?: Partial<StoreIds> };

/** Makes a row. All stores use `storeId` unless `ids` says otherwise. */
export function createRow(
  storeId: string,
  mymailru: number,
  price: number,
  texts: Texts,
  { ids, ...extras }: Extras = {},
): MoneyProductRow {
  return {
    id: { facebook: `${storeId}.html`, android: storeId, ios: storeId, instant: storeId, mymailru, ...ids },
    image: `/res/fbproducts/${storeId}.png`,
    price,
    ...texts,
    ...extras,
  };
}

/** Texts of products for the whole game. */
export const shopTexts = (name: string): Texts => ({
  title: `messages:Shop.${name}.Title`,
  description: `messages:Shop.${name}.Description`,
});

export const shopTextsWithNotice = (name: string): Texts => ({
  ...shopTexts(name),
  boughtMessage: `messages:Shop.${name}.BoughtMessage`,
});

/** Texts of boosters, packs and other tiles. */
export const tileTexts = (name: string): Texts => ({
  title: `messages:TileShop.${name}.Title`,
  description: `messages:TileShop.${name}.Description`,
  boughtMessage: `messages:Shop.${name}.boughtMessage`,
});
