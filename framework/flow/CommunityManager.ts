import { calcChannel } from '../data/calcChannel';
import type { Reward } from '../data/rewards/Reward';
import { readReward } from '../data/rewards/readReward';
import { quarvel } from '../quarvel';

/** A promotion's name stands in a link that anybody can write: only these characters go into our request. */
const PROMOTION_NAME = /^[\w-]+$/;

/** Fetches the present that a link from our community promises. */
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
    // A window that something interrupts has given nothing: it comes again.
    const onTaken = () => {
      this.reward = undefined;
    };
    metha.display({
      focus: 'RewardedCommunityManagerReward',
      action: metha.showWindow('RewardWindow', { reward, onTaken }),
    });
  }
}
