import { Random } from '../../core/Random';
import { parseInterval } from '../../core/time/parseInterval';
import { quarvel } from '../../quarvel';
import { keepPayable } from './payable';
import type { Reward } from './Reward';

export type GoldReward = Pick<Reward, 'gold' | 'boosters' | 'randomBoosters' | 'stars' | 'exp' | 'unlimitedLives'>;
type Extra = Pick<GoldReward, 'stars' | 'exp' | 'unlimitedLives'>;

const RICH = 600;
const RICHEST = 1000;
const goldFactors = [
  { from: RICHEST, factor: 0.1 },
  { from: RICH, factor: 0.25 },
  { from: 300, factor: 0.5 },
];
const smallGoldFactors = [
  { from: 1000, factor: 0.2 },
  { from: 500, factor: 0.5 },
];
const starExtras: Extra[] = [{ stars: 3, exp: 1 }, { stars: 3 }, { stars: 2, exp: 1 }, { exp: 2 }];
const lifeExtras: Extra[] = ['10 minutes', '15 minutes', '30 minutes'].map((unlimitedLives) => ({ unlimitedLives }));

export function setRandomBoostersReward<Reward extends GoldReward>(reward: Reward): Reward {
  const { randomBoosters } = reward;
  if (!randomBoosters) return reward;
  const boosters: Record<string, number> = {};
  for (let i = 0; i < randomBoosters.amount; i++) {
    const type = Random.choose(randomBoosters.types)!;
    boosters[type] = (boosters[type] ?? 0) + 1;
  }
  reward.boosters = boosters;
  delete reward.randomBoosters;
  return reward;
}

export function prepareRewardByRich<Reward extends GoldReward>(original: Reward, minimumGold: number): Reward {
  if (!original.gold && !original.boosters && !original.randomBoosters) return original;
  const reward = setRandomBoostersReward(structuredClone(original));
  if (!reward.gold || hasPaidWithin('1 day')) return reward;
  const { gold } = quarvel.user;
  // After a recent payment the player never counts as one of the richest.
  const factor = pickFactor(goldFactors, hasPaidWithin('3 day') ? Math.min(gold, RICHEST - 1) : gold);
  reward.gold = Math.max(minimumGold, 5 * Math.ceil((reward.gold * factor) / 5));
  if (gold >= RICH) addExtra(reward);
  return reward;
}

export function prepareSmallGoldReward(amount: number): number {
  return hasPaidWithin('3 day') ? amount : Math.ceil(amount * pickFactor(smallGoldFactors, quarvel.user.gold));
}

function addExtra(reward: GoldReward): void {
  const extras = quarvel.config.type === 'match3' ? starExtras.flatMap((extra) => keepPayable(extra) ?? []) : [];
  if (!reward.unlimitedLives && quarvel.lives) extras.push(...lifeExtras);
  const { stars = 0, exp = 0, unlimitedLives } = Random.choose(extras) ?? {};
  if (stars) reward.stars = (reward.stars ?? 0) + stars;
  if (exp) reward.exp = (reward.exp ?? 0) + exp;
  if (unlimitedLives) reward.unlimitedLives = unlimitedLives;
}

function hasPaidWithin(duration: string): boolean {
  const payment = quarvel.paymentsHistory.getLastPayment();
  return Boolean(payment) && Date.now() - payment!.time < parseInterval(duration);
}

const pickFactor = (factors: typeof goldFactors, gold: number) => factors.find(({ from }) => gold >= from)?.factor ?? 1;
