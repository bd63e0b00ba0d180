import type { ProductRow } from './ProductRow';
import { VirtualProducts } from './VirtualProducts';

/** A copy of a product row, together with its key. */
export interface Product extends ProductRow {
  readonly key: string;
}

export const Product = {
  /** Copies the row: changes to the product don't reach the table. */
  Create(key: string): Product {
    const row = VirtualProducts[key];
    if (!row) throw new Error(`Product: unknown key ${key}`);
    return { ...row, key };
  },
};
