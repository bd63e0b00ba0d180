import { TABS } from '../../../framework/store/TABS';
import { ShopWindow } from '../../../framework/store/views/ShopWindow';
import './stockShops';

/** The coin shop; sells coins for rubies. */
export class SoftCurrencyShopWindow extends ShopWindow {
  constructor() {
    super({ tab: TABS.SOFT_CURRENCY });
  }
}
