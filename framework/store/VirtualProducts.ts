import type { ProductRow } from './ProductRow';

/** Everything that is sold for in-game currency or ads, by key. Each game fills the table at start. */
export const VirtualProducts: Record<string, ProductRow> = {};
