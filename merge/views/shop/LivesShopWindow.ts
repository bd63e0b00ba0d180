import { Forces } from '../../../framework/flow/forces/Forces';
import { quarvel } from '../../../framework/quarvel';
import { Product } from '../../../framework/store/Product';
import { TABS } from '../../../framework/store/TABS';
import { TileModel } from '../../../framework/store/tiles/TileModel';
import { ShopWindow } from '../../../framework/store/views/ShopWindow';
import './stockShops';
import { specialEnergyOffer } from '../../model/specialEnergyOffer';

/** Closing the shop with less than this fraction of full energy can open the special energy offer. */
const FEW = 0.1;

/** Replaces the first product during the tutorial: free energy. */
const GIFT = { price: 0, reward: 30, discount: undefined };
/** Seconds until the tiles' opening animation has ended, so that the hand can point at one. */
const APPEARANCE = 1;

/** The energy shop. */
export class LivesShopWindow extends ShopWindow {
  /** @param help with `hasGift`, one product is free and a hand points at it */
  constructor(private readonly help: { hasGift?: boolean } = {}) {
    super({ tab: TABS.LIVES });
  }

  override onClose = () => {
    const { lives } = quarvel;
    if (!lives.canTake(FEW * lives.maxAmount)) specialEnergyOffer.checkWantsToShow();
  };

  protected override listTileModels(): TileModel[] {
    const tileModels = super.listTileModels();
    if (!this.help.hasGift) return tileModels;
    const gift = TileModel.Create({ ...Product.Create('buyEnergy350'), ...GIFT });
    return tileModels.map((tileModel) => (tileModel.product.key === gift.product.key ? gift : tileModel));
  }

  protected override onWindowLoaded(): void {
    super.onWindowLoaded();
    const gift = this.tiles.find(({ tileModel }) => tileModel.getCurrentPrice() === 0);
    if (gift) this.runAfter(APPEARANCE, () => quarvel.forces.create(gift, Forces.BUY_ENERGY_SHOP));
  }
}
