import { listMoneyTiles } from '../listMoneyTiles';
import { TABS } from '../TABS';
import type { MoneyTileModel } from '../tiles/MoneyTileModel';
import { ShopWindow } from './ShopWindow';

/** The shop for gold. It costs money or is earned by watching ads, depending on the platform. */
export class MoneyShopWindow extends ShopWindow {
  constructor({ showAll = false } = {}) {
    super({ tab: TABS.HARD_CURRENCY, showAll });
  }

  protected override listTileModels(): MoneyTileModel[] {
    const { tileModels, optional } = listMoneyTiles();
    this.optional = optional;
    return tileModels;
  }
}
