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
  selectedScale = 1.3;
  override baseScale = 1.6;

  constructor(private readonly game: Stones) {
    super('@reward_icons#frame#cellbooster');
    const { boostersCounter } = quarvel;
    const badge = new BoosterAmountView({ getAmount: () => boostersCounter.getAmount(Stones.HAMMER) });
    badge.setScale(0.5);
    badge.setPosition(this.width, 0);
    this.addChild(badge);
    applyHover(this);
    this.applyInteractiveScale();
    onClick(this, () => this.choose(!game.isHammerChosen && boostersCounter.canUse(Stones.HAMMER)));
    boostersCounter.onChangeListener = this.createListener(() => {
      badge.setAmount(boostersCounter.getAmount(Stones.HAMMER));
      this.choose(false);
    });
  }

  private choose(isChosen: boolean): void {
    this.game.isHammerChosen = isChosen;
    this.selected = isChosen;
    this.applyInteractiveScale();
  }
}
