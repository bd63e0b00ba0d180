import { Availables } from '../../../data/Availables';
import { quarvel } from '../../../quarvel';
import { ToolbarItem } from '../ToolbarItem';

/** Opens the daily gift. While the gift is locked, the button is grey and shows the remaining time. */
export class PeriodicBonusToolbarItem extends ToolbarItem {
  override readonly countdown = quarvel.periodicBonus.countdown;

  constructor() {
    super(ToolbarItem.PERIODIC_BONUS);
    quarvel.periodicBonus.changeLockedListener = () => this.update();
    this.update();
  }

  override isVisible(): boolean {
    return quarvel.user.checkAvailable(Availables.PERIODIC_BONUS);
  }

  override onClick(): void {
    const { metha, periodicBonus } = quarvel;
    if (periodicBonus.isLocked()) {
      this.showNotice('messages:MiniGame.ClosedText');
      return;
    }
    super.onClick();
    metha.display({ focus: 'MiniGameWindowFromToolbar', action: (next) => periodicBonus.openWindow(next) });
  }

  private update(): void {
    const isReady = !quarvel.periodicBonus.isLocked();
    this.setEnabled(isReady);
    if (isReady) this.mark();
  }
}
