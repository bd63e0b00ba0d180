import { Product } from './Product';
import { shopItems } from './shopItems';
import { TileModel } from './tiles/TileModel';

/** Returns the visible tiles of a shop tab. */
export const listTileModels = (tab: number): TileModel[] =>
  shopItems[tab].map((key) => TileModel.Create(Product.Create(key))).filter((tileModel) => tileModel.isEnabled());
