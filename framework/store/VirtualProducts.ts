import type { ProductRow } from './ProductRow';
import { RefillLivesTileModel } from './tiles/RefillLivesTileModel';

/** Everything that is sold for other things than money, by key. Each game adds its own goods. */
export const VirtualProducts: Record<string, ProductRow> = {
  refillLives: {
    icon: 'refillLives_5_png',
    title: 'messages:LivesShopWindow.products.refillLives',
    priceIcon: 'gold_small_png',
    TileModelClass: RefillLivesTileModel,
  },
};
