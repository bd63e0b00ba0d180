import { isPayable } from '../../data/rewards/payable';
import type { Reward } from '../../data/rewards/Reward';
import type { BattlePassLevel } from '../../missions/BattlePass';

const lives = (hours: number): Reward => ({ unlimitedLives: `${hours} hour` });
const boosters = (id: number, amount: number): Reward => ({ boosters: { [id]: amount } });

const level = (goal: number, reward: Reward, premiumReward: Reward): BattlePassLevel => ({
  goal,
  reward,
  premiumReward,
});

/** Returns the levels of the battle pass in games with levels. */
export const createLevelPass = (): BattlePassLevel[] => [
  level(3, lives(2), lives(24)),
  level(5, boosters(5, 1), boosters(5, 5)),
  level(8, lives(6), boosters(0, 5)),
  level(12, boosters(6, 2), lives(48)),
  level(15, lives(12), boosters(1, 5)),
  level(20, isPayable('exp') ? { exp: 20 } : boosters(0, 2), { gold: 2000 }),
  level(25, boosters(7, 2), boosters(2, 5)),
  level(30, boosters(6, 3), lives(72)),
  level(40, lives(24), boosters(0, 10)),
  level(50, boosters(2, 5), { gold: 4000 }),
];
