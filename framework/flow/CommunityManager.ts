import { calcChannel } from '../data/calcChannel';
import type { Reward } from '../data/rewards/Reward';
import { readReward } from '../data/rewards/readReward';
import { quarvel } from '../quarvel';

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
      },
      (failure) => console.log('failed updating community', failure),
    );
  }

  isRewardAvailable(): boolean {
    return Boolean(this.reward);
  }

  receiveReward(): void {
    const { metha } = quarvel;
    const { reward } = this;
    // An interrupted window hasn't given the reward: it opens again.
    const onTaken = () => {
      this.reward = undefined;
    };
    metha.display({
      focus: 'RewardedCommunityManagerReward',
      action: metha.showWindow('RewardWindow', { reward, onTaken }),
    });
  }
}
