import { quarvel } from '../../../framework/quarvel';
import { TABS } from '../../../framework/store/TABS';
import { ShopWindow } from '../../../framework/store/views/ShopWindow';
import './stockShops';
import { specialEnergyOffer } from '../../model/specialEnergyOffer';

/** Who has less than this share of his full energy is offered some more of it. */
const FEW = 0.1;

/** The energy shop. */
export class LivesShopWindow extends ShopWindow {
  constructor() {
    super({ tab: TABS.LIVES });
  }

  override onClose = () => {
    const { lives } = quarvel;
    if (!lives.canTake(FEW * lives.maxAmount)) specialEnergyOffer.checkWantsToShow();
  };
}
