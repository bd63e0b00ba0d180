/*
 * Switches a market stall between two looks: a bubble with the free product, or the 'ripe'
 * animation when there is none. Each refresh looks the shop up again through the current game.
 */
import { hasPreviewSwitch } from '../../../framework/data/hasPreviewSwitch';
import type { UnitsShopComponent } from '../../model/components/UnitsShopComponent';
import { Game } from '../../model/Game';
import { PrizeView } from '../units/PrizeView';
import type { UnitView } from '../units/UnitView';
import { GrowthView } from './GrowthView';

/** The sparkle of a market stall, and a bubble with its free product. */
export class UnitsShopComponentView extends GrowthView {
  constructor(
    private readonly component: UnitsShopComponent,
    private readonly parentUnitView: UnitView,
  ) {
    super(!hasPreviewSwitch('hideFruitParticlesAnimation'));
    const shop = this.getShop();
    // Without a current game or a shop for this tab there is nothing to listen to, and the refresh
    // below finds no product.
    if (shop) shop.onSateChanged = this.createListener(() => this.handleStateChange());
    parentUnitView.runLater(1, () => this.handleStateChange());
  }

  private getShop() {
    return Game.currentGame?.unitsShop[this.component.tab];
  }

  private handleStateChange(): void {
    if (hasPreviewSwitch('hidePrizeView')) return;
    const view = this.parentUnitView;
    // Removed before the product is looked up, so that no bubble stays behind when the free
    // product is gone.
    view.removeAdditionalView('prize');
    const product = this.getShop()?.getFreeProduct();
    if (!product) {
      this.updateAnimation('ripe');
      return;
    }
    const bubble = new PrizeView({
      prize: product.unit,
      attention: '@mergeui#frame#small_attention_exclamation',
      onClick: () => view.handleClick(),
    });
    bubble.setPosition(view.width / 2, view.height);
    view.insertAdditionalView('prize', bubble);
    this.completeGrowth();
  }
}
