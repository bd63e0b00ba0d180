import { quarvel } from '../quarvel';
import { findMoneyProduct } from './MoneyProducts';
import { MoneyTileModel } from './tiles/MoneyTileModel';

const gold = ['gold500', 'gold1800', 'gold3800', 'gold6000', 'gold25000'];
/** Each game sells those that its catalogue has. */
const items = ['sweetPack', 'jamPack', 'tastyPack', 'honeyPack', ...gold];
const itemsOfPayers = ['jamPack', 'tastyPack', 'honeyPack', 'epicPack', ...gold];

/** Settings of the shop for each spending class, from 0 upwards. */
const payerClasses = [
  {
    bestSellers: ['sweetPack', 'gold500'],
    optional: ['gold25000', 'honeyPack', 'gold6000', 'tastyPack', 'gold3800'],
  },
  {
    bestSellers: ['jamPack', 'gold1800'],
    optional: ['gold25000', 'honeyPack', 'gold6000', 'sweetPack', 'gold500'],
  },
  {
    bestSellers: ['tastyPack', 'gold3800'],
    optional: ['gold500', 'epicPack', 'gold25000', 'jamPack', 'gold1800'],
  },
  {
    bestSellers: ['honeyPack', 'gold6000'],
    optional: ['gold500', 'jamPack', 'tastyPack', 'gold1800', 'gold3800'],
  },
  {
    bestSellers: ['honeyPack', 'gold25000'],
    optional: ['gold500', 'jamPack', 'tastyPack', 'gold1800', 'gold3800'],
  },
];

/** The tiles of the hard-currency shop, with their badges. `optional` lists those that may be left out, by key. */
export function listMoneyTiles(): { tileModels: MoneyTileModel[]; optional: readonly string[] } {
  const payerClass = quarvel.paymentsHistory.classify();
  const { bestSellers, optional } = payerClasses[payerClass]!;
  const products = (payerClass > 1 ? itemsOfPayers : items).flatMap((key) => findMoneyProduct(key) ?? []);
  const tileModels = products.map((product) => new MoneyTileModel(product));
  const highest = Math.max(...products.map(({ price }) => price));
  const dearest = tileModels.find(({ product }) => product.price === highest);
  const favourite = tileModels.find(({ product }) => bestSellers.includes(product.key));
  if (dearest) dearest.seal = 'save';
  if (favourite) favourite.seal = 'bestSeller';
  return { tileModels, optional };
}
