import type { ProductRow } from './ProductRow';
import { VirtualProducts } from './VirtualProducts';

/** One thing for sale, as a shop works with it: its row, and the key of that row. */
export interface Product extends ProductRow {
  readonly key: string;
}

export const Product = {
  /** What is changed in a product never reaches the table. */
  Create(key: string): Product {
    const row = VirtualProducts[key];
    if (!row) throw new Error(`There is no product ${key}`);
    return { ...row, key };
  },
};
