import type { ProductRow } from '../../store/ProductRow';
import { shopItems } from '../../store/shopItems';
import { TABS } from '../../store/TABS';
import { VirtualProducts } from '../../store/VirtualProducts';
import { AskLivesTileModel } from './AskLivesTileModel';
import { RefillLivesTileModel } from './RefillLivesTileModel';

/** Products of the lives shop that aren't sold for money. */
const products: Record<string, ProductRow> = {
  refillLives: {
    icon: 'refillLives_5_png',
    title: 'messages:LivesShopWindow.products.refillLives',
    price: 100,
    priceIcon: 'gold_small_png',
    TileModelClass: RefillLivesTileModel,
  },
  askLives: {
    icon: 'askLives_png',
    title: 'messages:LivesShopWindow.products.askLives',
    price: 0,
    TileModelClass: AskLivesTileModel,
  },
};

// Runs once, when the first shop window of a game with levels is loaded.
Object.assign(VirtualProducts, products);
shopItems[TABS.LIVES] = ['refillLives', 'unlimitedLives', 'askLives'];
