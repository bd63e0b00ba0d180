import { doubleReward } from '../../core/doubleReward';
import { quarvel } from '../../quarvel';
import type { Reward } from './Reward';

/** Returns a copy of a reward with the amounts that this platform pays: some platforms double them. */
export function calcPaidReward(reward: Reward): Reward {
  const copy = structuredClone(reward);
  return quarvel.flags.doubleRewards ? doubleReward(copy) : copy;
}
