/*
 * Keeps the 'prize' bubble over a unit in step with the state of its order. A state change
 * rebuilds the bubble from scratch: a clock while cooking, the wanted prize with an attention mark
 * while a recipe is set, nothing in other states. A change of ingredients only swaps the mark on
 * the bubble that is already there.
 */
import { Node } from '../../../engine';
import { hasPreviewSwitch } from '../../../framework/data/hasPreviewSwitch';
import { quarvel } from '../../../framework/quarvel';
import { MakesOrder } from '../../model/components/MakesOrder';
import { PrizeView, type PrizeViewOptions } from '../units/PrizeView';
import type { UnitView } from '../units/UnitView';

/** The bubble over a hero: its current order and whether all ingredients are there, or a clock while it cooks. */
export class MakesOrderView extends Node {
  private prizeView?: PrizeView;

  constructor(
    private readonly maker: MakesOrder,
    private readonly parentUnitView: UnitView,
  ) {
    super();
    maker.onChangeState = this.createListener(() => this.handleStateChange());
    maker.onUpdateIngredients = this.createListener(() => this.handleUpdateIngredients());
    // Draws the state the maker already has, since the callbacks above report only changes.
    parentUnitView.runLater(1, () => this.handleStateChange());
  }

  /** A finished order is shown by the unit's own prize bubble. */
  private handleStateChange(): void {
    const { maker, parentUnitView: view } = this;
    // Returns before the removal below, so whatever stands under 'prize' is left alone once the
    // order is ready.
    if (hasPreviewSwitch('hidePrizeView') || maker.isReady()) return;
    view.removeAdditionalView('prize');
    this.prizeView = undefined;
    const content = this.getContent();
    if (!content) return;
    const bubble = new PrizeView({ ...content, onClick: () => view.handleClick() });
    bubble.setPosition(view.width / 2, view.height);
    view.insertAdditionalView('prize', bubble);
    this.prizeView = bubble;
  }

  private getContent(): PrizeViewOptions | undefined {
    const { maker } = this;
    if (maker.state === MakesOrder.STATE_COOKING) return { animation: true };
    if (maker.state !== MakesOrder.STATE_RECIPE) return undefined;
    // Sounds each time a recipe bubble is built, also on the first display after construction.
    quarvel.audio.playSound('@merge#url#new_order_effect');
    return { prize: maker.createPrizeUnits()[0], attention: this.getAttentionImage() };
  }

  private getAttentionImage(): string {
    return `@mergeui#frame#small_attention_exclamation${this.maker.canCook() ? '' : '_disabled'}`;
  }

  private handleUpdateIngredients(): void {
    // The clock bubble is created without an attention image, so only a recipe bubble has a mark
    // to replace.
    if (this.prizeView?.hasAttention()) this.prizeView.createAttention(this.getAttentionImage());
  }
}
