import type { Node } from '../../../../engine';
import { quarvel } from '../../../quarvel';
import { TABS } from '../../../store/TABS';
import { ShopWindow } from '../../../store/views/ShopWindow';
import { HelpOffers } from '../../friends/HelpOffers';
import { ShopUserGoldView } from './ShopUserGoldView';
import '../../shop/stockLevelShops';

/** The shop for lives in games with levels. */
export class LivesShopWindow extends ShopWindow {
  constructor() {
    super({ tab: TABS.LIVES });
  }

  /** Players who leave without a life can earn one with an advert. */
  override onClose = (): void => {
    const { lives, windows } = quarvel;
    if (lives?.isEmpty() && !windows.isActive()) HelpOffers.showIfCan('addlivesvideo', (amount) => lives.give(amount));
  };

  protected override createFooter(): Node[] {
    return ShopUserGoldView.isAvailable() ? [new ShopUserGoldView()] : [];
  }
}
