import type { Node } from '../../../engine';
import type { Reward } from '../../data/rewards/Reward';
import { dailyTaskTypes } from '../../missions/dailyTaskTypes';
import { quarvel } from '../../quarvel';
import { RewardWindow } from '../../windows/reward/RewardWindow';
import { createDoubleButton } from './createDoubleButton';

/** Leaves room for two buttons beside each other. */
const MIN_WIDTH = 720;

/** Shows and pays the gift of the opened box. */
export class MiniGameRewardWindow extends RewardWindow {
  constructor(reward: Reward) {
    super({
      reward,
      title: 'messages:MiniGameRewardWindow.title',
      text: 'messages:MiniGameRewardWindow.text',
      name: 'minigamerewardwindow',
      minWidth: MIN_WIDTH,
      buttonText: 'messages:OK',
      rewardName: 'miniGame',
      onTaken: () => {
        quarvel.periodicBonus.open();
        quarvel.eventLogger.logEvent('daily_bonus');
        quarvel.dailyTasks.addProgress(dailyTaskTypes.RECEIVE_PERIODIC_BONUS);
      },
    });
  }

  protected override getButtons(): Node[] {
    if (!this.canDouble()) return [];
    const button = createDoubleButton(this.createListener(() => this.double()));
    return button ? [button] : [];
  }

  /** Pays nothing while the bonus is locked: the boxes can be opened twice before the first gift is taken. */
  override takeReward(): Reward | undefined {
    if (quarvel.periodicBonus.isLocked()) this.reward = undefined;
    return super.takeReward();
  }
}
