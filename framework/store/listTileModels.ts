import { quarvel } from '../quarvel';
import { findMoneyProduct } from './MoneyProducts';
import { Product } from './Product';
import { shopItems } from './shopItems';
import { MoneyTileModel } from './tiles/MoneyTileModel';
import { TileModel } from './tiles/TileModel';

/** Returns the visible tiles of a shop tab. */
export const listTileModels = (tab: number): TileModel[] =>
  shopItems[tab].map(createTileModel).filter((tileModel) => tileModel.isEnabled());

function createTileModel(key: string): TileModel {
  const product = Product.Create(key);
  const { softCurrencyRealProduct } = quarvel.flags;
  const realProduct = softCurrencyRealProduct ? findMoneyProduct(product.realProductId ?? '') : undefined;
  return realProduct ? new MoneyTileModel(realProduct) : TileModel.Create(product);
}
