import { Messages } from '../../core/Messages';
import { parseInterval } from '../../core/time/parseInterval';
import type { Duration, Reward } from './Reward';

/** The sum of several rewards: whole numbers, durations in milliseconds, and boosters by id. */
export type RewardSum = { [kind: string]: number | Record<string, number> | undefined } & {
  boosters?: Record<string, number>;
  unlimitedLives?: number;
};

const addTo = (sum: RewardSum | Record<string, number>, key: string, amount: unknown) => {
  sum[key] = Number(sum[key] ?? 0) + Math.trunc(Number(amount));
};
const toMilliseconds = (duration: Duration) =>
  parseInterval(typeof duration === 'string' ? duration : duration.interval);

/** Adds a reward to a sum, which may be a new one. */
export function addUpRewards(reward: Reward, sum: RewardSum = {}): RewardSum {
  const { unlimitedLives, boosters = {}, ...amounts } = reward;
  if (unlimitedLives) addTo(sum, 'unlimitedLives', toMilliseconds(unlimitedLives));
  for (const [id, amount] of Object.entries(boosters)) {
    sum.boosters ??= {};
    addTo(sum.boosters, id, amount);
  }
  for (const [kind, amount] of Object.entries(amounts)) addTo(sum, kind, amount);
  return sum;
}

/** Returns the sum as a reward that can be shown: its duration reads "24 hours". */
export function unlimitedToHours({ unlimitedLives, ...sum }: RewardSum): Reward {
  if (!unlimitedLives) return sum as Reward;
  const amount = Math.round(unlimitedLives / 3_600_000);
  return {
    ...(sum as Reward),
    unlimitedLives: { title: Messages.get('AMOUNT_HOURS', { amount }), interval: `${amount} hours` },
  };
}
