import { FONTS } from '../../../framework/core/styles/FONTS';
import type { DailyTask } from '../../../framework/missions/DailyTask';
import { DailyTaskView } from '../../../framework/missions/windows/dailyTasks/DailyTaskView';
import { quarvel } from '../../../framework/quarvel';
import { HORIZONTAL } from '../../../framework/ui/layout/arrangeWithMargins';
import { RewardsListComponent } from '../../../framework/windows/RewardsListComponent';
import { Game } from '../../model/Game';
import { islandTasksStyle } from './dailyTaskStyles';

/** A daily goal of the island. It shows its reward, which flies from there to the counters. */
export class IslandTaskView extends DailyTaskView {
  private readonly reward: RewardsListComponent;

  constructor(
    task: DailyTask,
    private readonly onClaimed: () => void,
  ) {
    super(task);
    this.reward = new RewardsListComponent(task.getReward(), {
      font: FONTS.DAILY_TASK_REWARD_FONT,
      margin: islandTasksStyle.rewardMargin,
      title: {
        text: 'messages:RewardsListComponent.rewardTitle',
        font: FONTS.DAILY_TASK_REWARD_FONT,
        direction: HORIZONTAL,
      },
      icons: {
        rubies: '@dailytasks#frame#daily_task_ruby',
        coins: '@dailytasks#frame#daily_task_coin',
        exp: '@dailytasks#frame#daily_task_exp',
      },
      reward: { direction: HORIZONTAL, amountPrefix: '' },
    });
    this.addDetails(this.reward);
  }

  /** Pays the reward and marks the goal as collected in the same step, so that a reload can't pay twice. */
  protected override claim(): void {
    const { task } = this;
    if (!task.isFinished() || task.collected) return;
    for (const entry of this.reward.list) Game.currentGame?.addReward(entry.key, entry.reward as number, entry);
    quarvel.dailyTasks.collect(task);
    this.onClaimed();
  }
}
