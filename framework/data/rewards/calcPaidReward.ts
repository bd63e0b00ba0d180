import { doubleReward } from '../../core/doubleReward';
import { quarvel } from '../../quarvel';
import { keepPayable } from './payable';
import type { Reward } from './Reward';

/** Returns a copy of a reward with what this game pays, and with the amounts of this platform: some double them. */
export function calcPaidReward(reward: Reward): Reward {
  const copy = structuredClone(keepPayable(reward) ?? {});
  return quarvel.flags.doubleRewards ? doubleReward(copy) : copy;
}
