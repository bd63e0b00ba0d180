import { MoneyProducts } from '../../../framework/store/MoneyProducts';
import { sealTiles } from '../../../framework/store/sealTiles';
import { TABS } from '../../../framework/store/TABS';
import { MoneyTileModel } from '../../../framework/store/tiles/MoneyTileModel';
import { ShopWindow } from '../../../framework/store/views/ShopWindow';
import './stockShops';

/** The ruby shop. Rubies cost money or are earned by watching ads, depending on the platform. */
export class HardCurrencyShopWindow extends ShopWindow {
  constructor() {
    super({ tab: TABS.HARD_CURRENCY });
  }

  protected override listTileModels(): MoneyTileModel[] {
    const tileModels = Object.entries(MoneyProducts).map(([key, row]) => new MoneyTileModel({ ...row, key }));
    sealTiles(tileModels);
    return tileModels;
  }
}
