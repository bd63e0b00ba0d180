import { formatUnlimitedLives } from '../../data/rewards/formatUnlimitedLives';
import type { Reward } from '../../data/rewards/Reward';
import type { TooltipRewards } from '../../ui/tooltip/TooltipRewardsView';

/** Converts a reward for a tooltip. */
export function describeRewards(reward?: Reward): TooltipRewards | undefined {
  if (!reward) return undefined;
  const { boosters, gold, exp, stars, unlimitedLives } = reward;
  const time = typeof unlimitedLives === 'string' ? formatUnlimitedLives(unlimitedLives) : unlimitedLives;
  return { boosters, gold, exp, stars, unlimitedLives: time?.title };
}
