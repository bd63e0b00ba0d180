import type { BattlePassLevel } from '../../../framework/missions/BattlePass';

type Prize = [code: string, stage: number, amount: number];

const level = (energy: number, goal: number, free: Prize, premium: Prize): BattlePassLevel => ({
  energy,
  goal,
  reward: unit(free),
  premiumReward: unit(premium),
});
const unit = ([code, stage, amount]: Prize) => ({ unit: { code, stage, amount } });

/** Levels of the season whose stars come from finished buildings. */
export const LEVELS: readonly BattlePassLevel[] = [
  level(30, 30, ['treasure', 0, 1], ['treasure', 0, 2]),
  level(35, 75, ['worker', 2, 2], ['worker', 4, 1]),
  level(40, 150, ['sacks', 0, 1], ['sacks', 0, 3]),
  level(45, 350, ['treasure', 1, 1], ['treasure', 2, 3]),
  level(50, 700, ['crystal', 2, 1], ['worker', 4, 1]),
  level(55, 2500, ['treasure', 2, 1], ['rubies', 4, 1]),
  level(60, 3750, ['sacks', 1, 1], ['sacks', 1, 3]),
  level(65, 5000, ['worker', 4, 1], ['crystal', 3, 1]),
  level(70, 8000, ['sacks', 2, 2], ['sacks', 2, 2]),
  level(75, 12000, ['magicplant', 5, 2], ['rubiesplant', 0, 1]),
];

/** Levels of the season whose stars come from purchases in the units shop. */
export const PURCHASE_LEVELS: readonly BattlePassLevel[] = [
  level(20, 30, ['crystal', 0, 1], ['crystal', 0, 3]),
  level(20, 150, ['treasure', 0, 1], ['treasure', 1, 2]),
  level(25, 275, ['coins', 4, 1], ['coins', 5, 1]),
  level(25, 325, ['treasure', 1, 1], ['worker', 4, 2]),
  level(35, 355, ['worker', 3, 2], ['treasure', 2, 2]),
  level(35, 400, ['treasure', 2, 1], ['crystal', 3, 2]),
  level(45, 475, ['sacks', 2, 1], ['treasure', 2, 3]),
  level(45, 525, ['crystal', 3, 1], ['rubies', 4, 1]),
  level(65, 600, ['worker', 4, 1], ['worker', 4, 2]),
  level(80, 750, ['magicplant', 5, 2], ['energyplant', 0, 1]),
];
