import { calcChannel } from '../data/calcChannel';
import type { Reward } from '../data/rewards/Reward';
import { readReward } from '../data/rewards/readReward';
import { quarvel } from '../quarvel';
import { announceReward, showReward, type WaitingReward } from './waitingRewards';

/** Anybody can write a link: only these characters of a promotion's name are used in the request. */
const PROMOTION_NAME = /^[\w-]+$/;

/** Loads the reward that a link from the community promises. */
export class CommunityManager {
  private reward?: Reward;

  constructor() {
    const promotion = calcChannel('promo');
    if (PROMOTION_NAME.test(promotion)) this.update(promotion);
  }

  update(promotion: string): void {
    quarvel.restClient.post(
      `/community/${encodeURIComponent(quarvel.user.id)}/${encodeURIComponent(promotion)}`,
      {},
      (answer) => {
        this.reward = readReward(answer);
        announceReward();
      },
      (failure) => console.log('failed updating community', failure),
    );
  }

  listRewards(): WaitingReward[] {
    const { reward } = this;
    const onTaken = () => {
      this.reward = undefined;
    };
    return reward ? [{ reward, open: () => showReward('RewardedCommunityManagerReward', { reward, onTaken }) }] : [];
  }
}
