import { type Reader, read } from '../../core/read';
import { parseInterval } from '../../core/time/parseInterval';
import type { Reward, UnitReward } from './Reward';

const readDuration: Reader<string> = (value) => {
  const text = read.text(value);
  return text && parseInterval(text) > 0 ? text : undefined;
};

const readUnit: Reader<UnitReward> = read.record(
  { code: read.text, stage: read.whole(0), amount: read.whole(1) },
  'code',
  'stage',
);

const readKinds = read.record({
  gold: read.amount,
  exp: read.amount,
  stars: read.amount,
  boosters: read.table(read.amount),
  unlimitedLives: readDuration,
  lives: read.amount,
  energy: read.amount,
  coins: read.amount,
  rubies: read.amount,
  wands: read.amount,
  worker: readDuration,
  wardrobe: read.whole(1),
  unit: (value) => (Array.isArray(value) ? read.list(readUnit)(value) : readUnit(value)),
} satisfies { [Kind in keyof Reward]: Reader<Reward[Kind]> });

/**
 * Reads a reward from local storage or the server. Invalid amounts are dropped, because they would damage the player's
 * account for good. Returns undefined when nothing is left.
 */
export const readReward: Reader<Reward> = (value) => {
  const reward = readKinds(value);
  return reward && Object.keys(reward).length > 0 ? reward : undefined;
};
