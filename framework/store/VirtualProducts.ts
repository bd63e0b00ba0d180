import type { ProductRow } from './ProductRow';

/** Everything that is sold for other things than money, by key. Each game brings its own goods. */
export const VirtualProducts: Record<string, ProductRow> = {};
