import type { RewardsConfig } from '../RewardsConfig';
import { gold, times } from './rewardLists';

const random = { gold: 50, randomBoosters: { types: [8, 9], amount: 1 } };
const each = (amount: number) => ({ boosters: { 8: amount, 9: amount } });

export const weeklyCup: RewardsConfig['WeeklyCup'] = {
  places: gold(3000, 2000, 1000, 200, 200, 200, 200, 200, 200, 200),
};

/** Rewards of spot-the-difference games: mainly their boosters 8 and 9. */
export const differencesRewards: Partial<RewardsConfig> = {
  Tournament: {
    prepareByRich: true,
    places: [
      { ...each(3), unlimitedLives: '3 hours' },
      { ...each(2), unlimitedLives: '1 hour' },
      { ...each(1), unlimitedLives: '30 minutes' },
      { boosters: { 8: 1 }, unlimitedLives: '15 minutes' },
      { boosters: { 9: 1 }, unlimitedLives: '15 minutes' },
    ],
  },
  Sale: each(1),
  DailyTask: {
    0: [{ unlimitedLives: '15 minutes' }],
    1: [{ gold: 80, boosters: { 8: 1 } }],
    2: [{ gold: 160, unlimitedLives: '15 minutes', ...each(1) }],
  },
  MiniGame: [random, { gold: 100 }],
  MiniGameBeginner: [random, { gold: 100 }],
  MiniGameNovice: [random],
  TreasureSearch: { unlimitedLives: '12 hours', boosters: { 8: 1, 9: 2 } },
  DailyCup: {
    places: [
      { unlimitedLives: '1 day', boosters: { 2: 1 } },
      { unlimitedLives: '6 hours', boosters: { 1: 1 } },
      { unlimitedLives: '3 hours', boosters: { 0: 1 } },
      { unlimitedLives: '1 hour' },
      ...times(3, { unlimitedLives: '30 minutes' }),
      ...times(3, { unlimitedLives: '15 minutes' }),
    ],
  },
  Packs: [
    { ...each(2), gold: 200 },
    { ...each(6), gold: 800 },
    { ...each(30), gold: 8000 },
  ],
  Subscription: { unlimitedLives: '3 hours', gold: 250, ...each(3) },
  WeeklyCup: weeklyCup,
};
