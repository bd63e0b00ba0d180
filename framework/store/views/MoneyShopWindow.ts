import type { Node } from '../../../engine';
import { LotteryBadge } from '../../hud/views/LotteryBadge';
import { listMoneyTiles } from '../listMoneyTiles';
import { TABS } from '../TABS';
import type { MoneyTileModel } from '../tiles/MoneyTileModel';
import { createLotteryNote } from './createLotteryNote';
import { ShopWindow } from './ShopWindow';

/** The shop for gold. It costs money or is earned by watching ads, depending on the platform. */
export class MoneyShopWindow extends ShopWindow {
  constructor({ showAll = false } = {}) {
    super({ tab: TABS.HARD_CURRENCY, showAll });
  }

  protected override createFooter(): Node[] {
    return LotteryBadge.isActive() ? [createLotteryNote()] : [];
  }

  protected override listTileModels(): MoneyTileModel[] {
    const { tileModels, optional } = listMoneyTiles();
    this.optional = optional;
    return tileModels;
  }
}
