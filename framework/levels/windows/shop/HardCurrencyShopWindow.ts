import type { Node } from '../../../../engine';
import { quarvel } from '../../../quarvel';
import type { MoneyTileModel } from '../../../store/tiles/MoneyTileModel';
import { createMoneyTile } from '../../../store/views/createMoneyTile';
import { MoneyShopWindow } from '../../../store/views/MoneyShopWindow';
import type { MoneyTile } from '../../../store/views/MoneyTile';
import { MoreTile } from '../../../store/views/MoreTile';
import { HelpOffers } from '../../friends/HelpOffers';
import { ShopUserGoldView } from './ShopUserGoldView';

/** Players with less gold can earn some with an advert. */
const LITTLE_GOLD = 100;

/** The gold shop of games with levels. With packs there are more tiles than fit: the last one opens the whole shop. */
export class HardCurrencyShopWindow extends MoneyShopWindow {
  override onClose = (): void => {
    const { user, windows } = quarvel;
    if (user.gold < LITTLE_GOLD && !windows.isActive())
      HelpOffers.showIfCan('addcoinsvideo', (amount) => user.setGold(user.gold + amount));
  };

  protected override fill(): void {
    if (!this.options.showAll) this.more = new MoreTile(() => this.expandShop());
    super.fill();
  }

  protected override createTile(tileModel: MoneyTileModel): MoneyTile {
    return createMoneyTile(tileModel, this.buyProduct);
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
