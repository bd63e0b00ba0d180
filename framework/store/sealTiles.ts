import { quarvel } from '../quarvel';
import type { MoneyTileModel } from './tiles/MoneyTileModel';

/** What players buy most, from those who have spent nothing to those who spend much. */
const bestSellers = [
  ['sweetPack', 'gold500'],
  ['jamPack', 'gold1800'],
  ['tastyPack', 'gold3800'],
  ['honeyPack', 'gold6000'],
  ['honeyPack', 'gold25000'],
];

/** Marks the product that saves most, and the one that players like this one buy. */
export function sealTiles(tileModels: readonly MoneyTileModel[]): void {
  const highest = Math.max(...tileModels.map(({ product }) => product.price));
  const keys = bestSellers[quarvel.paymentsHistory.classify('1 month')]!;
  const dearest = tileModels.find(({ product }) => product.price === highest);
  const favourite = tileModels.find(({ product }) => keys.includes(product.key));
  if (dearest) dearest.seal = 'save';
  if (favourite) favourite.seal = 'bestSeller';
}
