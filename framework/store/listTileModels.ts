import { quarvel } from '../quarvel';
import { findMoneyProduct } from './MoneyProducts';
import { Product } from './Product';
import { shopItems } from './shopItems';
import { MoneyTileModel } from './tiles/MoneyTileModel';
import { TileModel } from './tiles/TileModel';
import { VirtualProducts } from './VirtualProducts';

/** Returns the visible tiles of a shop tab. Builds without payments lack the products that only money buys. */
export const listTileModels = (tab: number): TileModel[] =>
  shopItems[tab]!.flatMap((key) => createTileModel(key) ?? []).filter((tileModel) => tileModel.isEnabled());

function createTileModel(key: string): TileModel | undefined {
  const { softCurrencyRealProduct } = quarvel.flags;
  const replacement = softCurrencyRealProduct ? VirtualProducts[key]?.realProductId : undefined;
  const product = findMoneyProduct(replacement ?? key);
  if (product) return new MoneyTileModel(product);
  return VirtualProducts[key] && TileModel.Create(Product.Create(key));
}
