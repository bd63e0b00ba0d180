import { CountDown } from '../../../core/time/CountDown';
import { Availables } from '../../../data/Availables';
import { quarvel } from '../../../quarvel';
import { ToolbarItem } from '../ToolbarItem';

/** Opens the daily goals. Marked while a reward waits or a new set can be drawn. */
export class DailyTasksToolbarItem extends ToolbarItem {
  override readonly countdown = new CountDown(0, { permanent: true });

  constructor() {
    super(ToolbarItem.DAILY_TASKS);
    this.enabled = true;
    quarvel.dailyTasks.onChangeStateListener = () => this.update();
    this.update();
  }

  override isVisible(): boolean {
    return quarvel.user.checkAvailable(Availables.DAILY_TASKS);
  }

  /** Unlike other items, keeps the mark: it stays until the rewards are taken. */
  override onClick(): void {
    const { metha } = quarvel;
    metha.display({ focus: 'DailyTasksWindow', action: metha.showWindow('DailyTasksWindow') });
  }

  private update(): void {
    const { dailyTasks } = quarvel;
    this.countdown.resetTimeLeft(dailyTasks.getTimeLeft());
    if (!dailyTasks.isRunning() || dailyTasks.getNotCollectedTasks().length > 0) this.mark();
    else this.unmark();
  }
}
