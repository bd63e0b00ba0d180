import { quarvel } from '../quarvel';
import type { MoneyTileModel } from './tiles/MoneyTileModel';

/** Most popular products by spending class, from 0 upwards. */
const bestSellers = [
  ['sweetPack', 'gold500'],
  ['jamPack', 'gold1800'],
  ['tastyPack', 'gold3800'],
  ['honeyPack', 'gold6000'],
  ['honeyPack', 'gold25000'],
];

/** Marks the product with the best rate, and the most popular one of the player's spending class. */
export function sealTiles(tileModels: readonly MoneyTileModel[]): void {
  const highest = Math.max(...tileModels.map(({ product }) => product.price));
  const keys = bestSellers[quarvel.paymentsHistory.classify('1 month')]!;
  const dearest = tileModels.find(({ product }) => product.price === highest);
  const favourite = tileModels.find(({ product }) => keys.includes(product.key));
  if (dearest) dearest.seal = 'save';
  if (favourite) favourite.seal = 'bestSeller';
}
