import { CountDown } from '../../../core/time/CountDown';
import { PeriodicBonus } from '../../../minigames/PeriodicBonus';
import { quarvel } from '../../../quarvel';
import { ToolbarItem } from '../ToolbarItem';

/** Opens the daily gift. While the gift is locked, the button is grey and shows the remaining time. */
export class PeriodicBonusToolbarItem extends ToolbarItem {
  override readonly countdown = new CountDown(0, { permanent: true });

  constructor() {
    super(ToolbarItem.PERIODIC_BONUS);
    const update = () => this.update();
    this.countdown.onFinish = update;
    quarvel.periodicBonus.changeLockedListener = update;
    update();
  }

  override isVisible(): boolean {
    return quarvel.user.checkAvailable(PeriodicBonus.AVAILABLE);
  }

  override onClick(): void {
    const { metha, periodicBonus } = quarvel;
    super.onClick();
    metha.display({ focus: 'MiniGameWindowFromToolbar', action: (next) => periodicBonus.openWindow(next) });
  }

  private update(): void {
    const left = quarvel.periodicBonus.getTimeLeft();
    const isReady = left === 0;
    if (!isReady) this.countdown.resetTimeLeft(left);
    this.setEnabled(isReady);
    if (isReady) this.mark();
  }
}
