import type { Reward } from '../../data/rewards/Reward';
import { dailyTaskTypes } from '../../missions/dailyTaskTypes';
import { quarvel } from '../../quarvel';
import { RewardWindow } from '../../windows/reward/RewardWindow';

/** What was in the box. */
export class MiniGameRewardWindow extends RewardWindow {
  constructor(reward: Reward) {
    super({
      reward,
      title: 'messages:MiniGameRewardWindow.title',
      text: 'messages:MiniGameRewardWindow.text',
      name: 'minigamerewardwindow',
      buttonText: 'messages:OK',
      onTaken: () => {
        quarvel.periodicBonus.open();
        quarvel.eventLogger.logEvent('daily_bonus');
        quarvel.dailyTasks.addProgress(dailyTaskTypes.RECEIVE_PERIODIC_BONUS);
      },
    });
  }

  /** One gift a day, however often the boxes were opened. */
  override takeReward(): Reward | undefined {
    if (quarvel.periodicBonus.isLocked()) this.reward = undefined;
    return super.takeReward();
  }
}
