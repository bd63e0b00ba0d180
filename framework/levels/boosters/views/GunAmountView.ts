import { call, delay, hide, scaleTo, sequence } from '../../../../engine';
import type { LevelGun } from '../LevelGun';
import { BoosterAmountView } from './BoosterAmountView';
import { BADGE_DELAY_SECONDS, BADGE_SCALE, gunStyle } from './gunStyle';

/** Shows the number of shots while the player has any. */
export class GunAmountView extends BoosterAmountView {
  constructor(private readonly gun: LevelGun) {
    super(gun, gunStyle.amountBackground);
    this.visible = false;
  }

  /** Appears together with the gun. */
  showUp(): void {
    this.appear(BADGE_DELAY_SECONDS);
  }

  show(): void {
    if (!this.visible) this.appear(0.3);
  }

  hide(): void {
    this.stopAllActions();
    this.runAction(sequence(scaleTo(0.2, 0), hide()));
  }

  /** Counts a shot down before it disappears. */
  spend(): void {
    const count = () => {
      this.setAmount(this.gun.getAmount());
      this.visible = true;
    };
    this.stopAllActions();
    this.runAction(sequence(scaleTo(0.25, 1.25 * BADGE_SCALE), call(count), delay(0.25), scaleTo(0.25, 0), hide()));
  }

  private appear(wait: number): void {
    this.setAmount(this.gun.getAmount());
    this.stopAllActions();
    this.setScale(0);
    this.runAction(sequence(delay(wait), scaleTo(0.2, BADGE_SCALE)));
  }
}
