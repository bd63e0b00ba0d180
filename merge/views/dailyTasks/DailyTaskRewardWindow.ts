import type { DailyTask } from '../../../framework/missions/DailyTask';
import { quarvel } from '../../../framework/quarvel';
import { RewardWindow } from '../../../framework/windows/reward/RewardWindow';

/** Pays the chest for completing all daily goals. */
export class DailyTaskRewardWindow extends RewardWindow {
  constructor(task: DailyTask) {
    super({
      reward: task.getReward(),
      title: 'messages:DailyTaskRewardWindow.title',
      name: 'dailytaskrewardwindow',
      text: 'messages:DailyTaskRewardWindow.text',
      rewardName: 'dailyTasks',
      onTaken: () => quarvel.dailyTasks.collect(task),
    });
  }
}
