import { calcChannel } from '../data/calcChannel';
import { quarvel } from '../quarvel';

/** A promotion's name stands in a link that anybody can write: only these characters go into our request. */
const PROMOTION_NAME = /^[\w-]+$/;

/** Fetches the present that a link from our community promises. */
export class CommunityManager {
  private reward?: unknown;

  constructor() {
    const promotion = calcChannel('promo');
    if (PROMOTION_NAME.test(promotion)) this.update(promotion);
  }

  update(promotion: string): void {
    quarvel.restClient.post(
      `/community/${encodeURIComponent(quarvel.user.id)}/${encodeURIComponent(promotion)}`,
      {},
      (reward) => {
        this.reward = reward;
      },
      (failure) => console.log('failed updating community', failure),
    );
  }

  isRewardAvailable(): boolean {
    return Boolean(this.reward);
  }

  receiveReward(): void {
    const { metha } = quarvel;
    metha.display({
      focus: 'RewardedCommunityManagerReward',
      action: (next) => {
        metha.showWindow('RewardWindow', { reward: this.reward })(next);
        this.reward = undefined;
      },
    });
  }
}
