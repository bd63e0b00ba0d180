import type { Node } from '../../../../engine';
import { quarvel } from '../../../quarvel';
import type { MoneyTileModel } from '../../../store/tiles/MoneyTileModel';
import { CoinsRewardView } from '../../../store/views/CoinsRewardView';
import { createMoneyTile } from '../../../store/views/createMoneyTile';
import { MoneyShopWindow } from '../../../store/views/MoneyShopWindow';
import type { MoneyTile } from '../../../store/views/MoneyTile';
import { MoreTile } from '../../../store/views/MoreTile';
import { getSceneSize } from '../../../ui/scene/getSceneSize';
import { runningContent } from '../../../ui/scene/SceneContent';
import { BaseWindow } from '../../../ui/window/BaseWindow';
import { offerFreeGold } from '../../shop/offerHelp';
import { ShopUserGoldView } from './ShopUserGoldView';

/** The gold shop of games with levels. When packs need too much space, the last tile opens the whole shop. */
export class HardCurrencyShopWindow extends MoneyShopWindow {
  override onClose = () => offerFreeGold(showGold);

  protected override fill(): void {
    if (!this.options.showAll) this.more = new MoreTile(() => this.expandShop());
    super.fill();
  }

  protected override createTile(tileModel: MoneyTileModel): MoneyTile {
    return createMoneyTile(tileModel, { onClicked: this.buyProduct });
  }

  protected override createFooter(): Node[] {
    return [...(ShopUserGoldView.isAvailable() ? [new ShopUserGoldView()] : []), ...super.createFooter()];
  }

  private expandShop(): void {
    if (this.closed) return;
    quarvel.windows.open(HardCurrencyShopWindow, { showAll: true });
    this.close();
  }
}

/** Lets coins fly from the middle of the screen to their counter. */
function showGold(amount: number): void {
  const { width, height } = getSceneSize();
  const coins = new CoinsRewardView();
  coins.setPosition(width / 2, height / 2);
  runningContent()!.addChild(coins, BaseWindow.Z_ORDER + 1);
  coins.collectCoins(amount);
}
