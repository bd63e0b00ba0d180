import { expect, test } from 'vitest';
import { makeServices } from '../../data/testing/makeServices';
import { createCatalogue } from '../../store/catalogue/createCatalogue';
import { MoneyProducts } from '../../store/MoneyProducts';
import type { Mission } from '../Mission';
import { BoostersSale } from './BoostersSale';

test.each([
  { products: ['cellPack05', 'linePack074', 'colorPack10'], discount: 90 },
  // The prices are 66.9% and 70.1% below the old ones.
  { products: ['gold500sale', 'gold1800sale'], discount: 66 },
])('the badge of a sale of $products promises $discount%', ({ products, discount }) => {
  makeServices();
  Object.assign(MoneyProducts, createCatalogue({ type: 'board', name: 'spellbrook', source: 'facebook' }));
  const mission = { result: 0, entry: { productsCheap: products, productsExpensive: products } } as unknown as Mission;
  expect(new BoostersSale(mission).calcDiscount()).toBe(discount);
});
