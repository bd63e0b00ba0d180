import { quarvel } from '../../../quarvel';
import { RewardWindow } from '../../../windows/reward/RewardWindow';
import type { DailyTask } from '../../DailyTask';

/** Pays the reward of a finished daily goal. */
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
