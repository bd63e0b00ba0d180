import type { Reward } from '../../data/rewards/Reward';
import { quarvel } from '../../quarvel';
import { RewardWindow } from '../../windows/reward/RewardWindow';

/** The daily reward of the subscription. It stays available when the game has no space for it. */
export class SubscriptionRewardWindow extends RewardWindow {
  constructor() {
    super({
      title: 'messages:SubscriptionRewardWindow.title',
      name: 'subscriptionrewardwindow',
      rewardName: 'subscription',
      text: 'messages:MiniGameRewardWindow.text',
      reward: quarvel.subscription!.calcReward(),
    });
    quarvel.metha.showControlsWhileFocused(['MenuBarLivesItem', 'MenuBarWorkersItem']);
  }

  override takeReward(): Reward | undefined {
    if (this.reward && !quarvel.subscription!.getReward()) {
      this.reward = undefined;
      // The window offers to post the reward when it closes.
      this.shareBox = undefined;
    }
    return super.takeReward();
  }
}
