import { Sprite } from '../../../engine';
import { BoosterAmountView } from '../../../framework/levels/boosters/views/BoosterAmountView';
import { quarvel } from '../../../framework/quarvel';
import { applyHover, onClick } from '../../../framework/ui/pointer';
import type { PointerTarget } from '../../../framework/ui/pointer/PointerTarget';
import type { Stones } from '../Stones';

/** The button that chooses a booster for the next tap on the field. */
export class BoosterView extends Sprite implements PointerTarget {
  declare applyInteractiveScale: () => void;
  selected = false;
  selectedScale = 1.1;
  private readonly badge: BoosterAmountView;

  constructor(
    private readonly game: Stones,
    private readonly id: number,
  ) {
    super('@stones#frame#booster');
    const icon = createIcon(id);
    icon.setPosition(this.width / 2, this.height / 2 + 6);
    this.badge = new BoosterAmountView({ getAmount: () => this.getAmount() });
    this.badge.setPosition(this.width - 12, 18);
    for (const node of [icon, this.badge]) this.addChild(node);
    applyHover(this);
    onClick(this, () => this.press());
    this.refresh();
  }

  private press(): void {
    const { game, id, selected } = this;
    quarvel.audio.playSound('@main#url#click_effect');
    if (this.getAmount()) game.chooseBooster(selected ? undefined : id);
    else quarvel.notification.create('messages:Stones.noBooster', { image: createIcon(id) });
  }

  refresh(): void {
    const amount = this.getAmount();
    this.selected = this.game.chosenBooster === this.id;
    this.badge.setAmount(amount);
    this.setSpriteFrame(`@stones#frame#booster${this.selected ? '_on' : amount ? '' : '_off'}`);
    this.applyInteractiveScale();
  }

  private getAmount(): number {
    return quarvel.boostersCounter.getAmount(this.id);
  }
}

const createIcon = (id: number): Sprite => new Sprite(`@stones#frame#booster_${id}`);
