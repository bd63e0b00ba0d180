import type { MoneyTileModel } from '../tiles/MoneyTileModel';
import { CoinsProductTile } from './CoinsProductTile';
import type { MoneyTile, MoneyTileOptions } from './MoneyTile';
import { PackProductTile } from './PackProductTile';

/** Creates the tile of a product that is sold for money: packs have a title and several rewards. */
export function createMoneyTile(tileModel: MoneyTileModel, options: MoneyTileOptions): MoneyTile {
  const Tile = tileModel.getReward().boosters ? PackProductTile : CoinsProductTile;
  return new Tile(tileModel, options);
}
