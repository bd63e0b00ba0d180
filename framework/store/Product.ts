import { findMoneyProduct } from './MoneyProducts';
import type { ProductRow } from './ProductRow';
import { VirtualProducts } from './VirtualProducts';

/** A copy of a product row, together with its key. */
export interface Product extends ProductRow {
  readonly key: string;
}

export const Product = {
  /** Copies the row: changes to the product don't reach the table. */
  Create(key: string): Product {
    const product = findMoneyProduct(key) ?? VirtualProducts[key];
    if (!product) throw new Error(`Product: unknown key ${key}`);
    return { ...product, key };
  },
};
