import { LotteryBadge } from '../../../framework/hud/views/LotteryBadge';
import { listMoneyTiles } from '../../../framework/store/listMoneyTiles';
import { TABS } from '../../../framework/store/TABS';
import type { MoneyTileModel } from '../../../framework/store/tiles/MoneyTileModel';
import { LotteryNote } from '../../../framework/store/views/LotteryNote';
import { ShopWindow } from '../../../framework/store/views/ShopWindow';
import './stockShops';

const NOTE_HEIGHT = 50;

/** The ruby shop. Rubies cost money or are earned by watching ads, depending on the platform. */
export class HardCurrencyShopWindow extends ShopWindow {
  constructor() {
    super({ tab: TABS.HARD_CURRENCY });
  }

  protected override onWindowLoaded(): void {
    super.onWindowLoaded();
    if (LotteryBadge.isActive()) this.addChild(new LotteryNote(), 1);
  }

  protected override getBottomRoom(): number {
    return super.getBottomRoom() + (LotteryBadge.isActive() ? NOTE_HEIGHT : 0);
  }

  protected override listTileModels(): MoneyTileModel[] {
    return listMoneyTiles().tileModels;
  }
}
