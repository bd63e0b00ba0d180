import { Sprite } from '../../../engine';
import { BoosterAmountView } from '../../../framework/levels/boosters/views/BoosterAmountView';
import { quarvel } from '../../../framework/quarvel';
import { applyHover, onClick } from '../../../framework/ui/pointer';
import type { PointerTarget } from '../../../framework/ui/pointer/PointerTarget';
import { Stones } from '../Stones';

/** The button that chooses the hammer for the next tap on the field. */
export class HammerView extends Sprite implements PointerTarget {
  declare applyInteractiveScale: () => void;
  selected = false;
  selectedScale = 1.1;
  private readonly badge = new BoosterAmountView({ getAmount });

  constructor(private readonly game: Stones) {
    super('@stones#frame#booster');
    const icon = new Sprite('@stones#frame#hammer');
    icon.setPosition(this.width / 2, this.height / 2 + 6);
    this.badge.setPosition(this.width - 12, 18);
    for (const node of [icon, this.badge]) this.addChild(node);
    applyHover(this);
    onClick(this, () => this.choose(!game.isHammerChosen && getAmount() > 0));
    this.choose(false);
    quarvel.boostersCounter.onChangeListener = this.createListener(() => this.choose(false));
  }

  private choose(isChosen: boolean): void {
    this.game.isHammerChosen = isChosen;
    this.selected = isChosen;
    this.badge.setAmount(getAmount());
    this.setSpriteFrame(`@stones#frame#booster${isChosen ? '_on' : getAmount() ? '' : '_off'}`);
    this.applyInteractiveScale();
  }
}

const getAmount = (): number => quarvel.boostersCounter.getAmount(Stones.HAMMER);
