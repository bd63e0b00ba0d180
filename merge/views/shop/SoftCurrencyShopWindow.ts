import { TABS } from '../../../framework/store/TABS';
import { ShopWindow } from '../../../framework/store/views/ShopWindow';
import './stockShops';

/** The shop that changes rubies into coins. */
export class SoftCurrencyShopWindow extends ShopWindow {
  constructor() {
    super({ tab: TABS.SOFT_CURRENCY });
  }
}
