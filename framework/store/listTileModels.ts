import { Product } from './Product';
import { shopItems } from './shopItems';
import { TileModel } from './tiles/TileModel';

/** The tiles of a tab that the player can see now. */
export const listTileModels = (tab: number): TileModel[] =>
  shopItems[tab].map((key) => TileModel.Create(Product.Create(key))).filter((tileModel) => tileModel.isEnabled());
