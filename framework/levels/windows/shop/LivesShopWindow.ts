import type { Node } from '../../../../engine';
import { TABS } from '../../../store/TABS';
import { ShopWindow } from '../../../store/views/ShopWindow';
import { offerFreeLife } from '../../shop/offerHelp';
import { ShopUserGoldView } from './ShopUserGoldView';
import '../../shop/stockLevelShops';

/** The shop for lives in games with levels. */
export class LivesShopWindow extends ShopWindow {
  constructor() {
    super({ tab: TABS.LIVES });
  }

  override onClose = () => offerFreeLife();

  protected override createFooter(): Node[] {
    return [...(ShopUserGoldView.isAvailable() ? [new ShopUserGoldView()] : []), ...super.createFooter()];
  }
}
