import { listMoneyTiles } from '../../../framework/store/listMoneyTiles';
import { TABS } from '../../../framework/store/TABS';
import type { MoneyTileModel } from '../../../framework/store/tiles/MoneyTileModel';
import { ShopWindow } from '../../../framework/store/views/ShopWindow';
import './stockShops';

/** The ruby shop. Rubies cost money or are earned by watching ads, depending on the platform. */
export class HardCurrencyShopWindow extends ShopWindow {
  constructor() {
    super({ tab: TABS.HARD_CURRENCY });
  }

  protected override listTileModels(): MoneyTileModel[] {
    return listMoneyTiles().tileModels;
  }
}
