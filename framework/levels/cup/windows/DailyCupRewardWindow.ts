import type { Reward } from '../../../data/rewards/Reward';
import { quarvel } from '../../../quarvel';
import { RewardWindow } from '../../../windows/reward/RewardWindow';
import { DailyCup } from '../DailyCup';

export interface CupRewardOptions {
  reward: Reward;
  /** Counted from 1. */
  place: number;
  id: number;
  type: number;
  onTaken(): void;
}

/** Shows and pays the prize of a cup. */
export class DailyCupRewardWindow extends RewardWindow {
  constructor({ reward, place, id, type, onTaken }: CupRewardOptions) {
    const isWeekly = type === DailyCup.TYPE_WEEKLY;
    super({
      reward,
      title: isWeekly ? 'messages:WeeklyCupTable.title' : 'messages:DailyCup.title',
      name: 'dailycuprewardwindow',
      heading: 'messages:DailyCup.reward',
      rewardName: 'dailyCup',
      onTaken: () => {
        onTaken();
        quarvel.eventLogger.logEvent(`daily_cup_reward_${place}_${id}`);
      },
    });
  }
}
