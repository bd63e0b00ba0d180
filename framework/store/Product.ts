import { clone } from '../core/styles/clone';
import { findMoneyProduct, searchProductId } from './MoneyProducts';
import type { ProductRow } from './ProductRow';
import { VirtualProducts } from './VirtualProducts';

/** A copy of a product row, together with its key. */
export interface Product extends ProductRow {
  readonly key: string;
}

export const Product = {
  /**
   * Copies the row: changes to the product don't reach the table.
   *
   * @param id key of the product, or the name of its page on Facebook
   */
  Create(id: string): Product {
    const key = searchProductId(id);
    const product = findMoneyProduct(key) ?? clone(VirtualProducts[key], true);
    if (!product) throw new Error(`Product: unknown key ${key}`);
    return { ...product, key };
  },
};
