import { MenuBarItem } from '../../../framework/hud/MenuBarItem';
import { quarvel } from '../../../framework/quarvel';
import { Game } from '../../model/Game';

/** How many builders are free, and how long a hired one stays. */
export class WorkersMenuBarItem extends MenuBarItem {
  override readonly timerShowHours = true;

  getTotal(): number {
    return Game.currentGame!.workers.countRegularTotal();
  }

  /** There are more builders than usual. */
  highlightTotal(): boolean {
    return Game.currentGame!.workers.isBonusWorkerBuyed() || Boolean(quarvel.subscription?.isActive());
  }

  /** One of them comes with the subscription. */
  getSticker(): string | undefined {
    return quarvel.subscription?.isActive() ? 'messages:WorkersMenuBarItem.subscription' : undefined;
  }

  protected override listen(): void {
    const { workers } = Game.currentGame!;
    workers.onChangeStatusListener = this.changeText;
    workers.onChangeTotalAmount = () => {
      this.changeText();
      this.updateTimer();
    };
    this.updateTimer();
  }

  private updateTimer(): void {
    this.setTimer(Game.currentGame?.workers.bonusWorkerLeftTime() ?? 0, () => this.updateTimer());
  }
}
