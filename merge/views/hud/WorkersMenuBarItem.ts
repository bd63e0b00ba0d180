import { MenuBarItem } from '../../../framework/hud/MenuBarItem';
import { quarvel } from '../../../framework/quarvel';
import { Game, getGame } from '../../model/Game';

/** The counter of free workers, with the remaining time of a hired one. */
export class WorkersMenuBarItem extends MenuBarItem {
  override readonly timerShowHours = true;

  getTotal(): number {
    return getGame().workers.countRegularTotal();
  }

  /** True when a hired or subscription worker adds to the usual number. */
  highlightTotal(): boolean {
    return getGame().workers.isBonusWorkerBuyed() || Boolean(quarvel.subscription?.isActive());
  }

  /** Marks the worker of the subscription. */
  getSticker(): string | undefined {
    return quarvel.subscription?.isActive() ? 'messages:WorkersMenuBarItem.subscription' : undefined;
  }

  protected override listen(): void {
    const { workers } = getGame();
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
