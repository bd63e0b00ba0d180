import type { RewardsConfig } from '../RewardsConfig';
import { gold, times } from './rewardLists';

const random = (amount: number) => ({ randomBoosters: { types: [10, 11, 12], amount } });
const each = (amount: number) => ({ boosters: { 10: amount, 11: amount, 12: amount } });

/** Rewards of card games: mainly their boosters 10, 11 and 12. */
export const solitaireRewards: Partial<RewardsConfig> = {
  Sale: { gold: 500 },
  MiniGame: [{ gold: 50, ...random(1) }, { gold: 50, ...random(2) }, random(1), random(2)],
  MiniGameBeginner: gold(50, 100),
  MiniGameNovice: [{ gold: 50, ...random(1) }],
  TreasureSearch: { unlimitedLives: '12 hours', ...each(1) },
  Tournament: {
    prepareByRich: true,
    places: [
      { ...each(2), unlimitedLives: '3 hours' },
      { boosters: { 11: 2, 12: 2 }, unlimitedLives: '1 hour' },
      { ...each(1), unlimitedLives: '30 minutes' },
      { boosters: { 11: 1, 12: 1 }, unlimitedLives: '15 minutes' },
      { boosters: { 10: 1, 11: 1 }, unlimitedLives: '15 minutes' },
    ],
  },
  DailyTask: {
    0: [{ unlimitedLives: '15 minutes' }],
    1: [{ boosters: { 11: 1 }, gold: 80 }],
    2: [{ boosters: { 12: 2 }, gold: 160, unlimitedLives: '15 minutes' }],
  },
  DailyCup: {
    places: [
      { unlimitedLives: '1 day', ...each(5) },
      { unlimitedLives: '6 hours', ...each(4) },
      { unlimitedLives: '3 hours', ...each(3) },
      { unlimitedLives: '1 hour', ...each(2) },
      ...times(3, { unlimitedLives: '30 minutes', ...each(1) }),
      ...times(3, { unlimitedLives: '15 minutes', ...each(1) }),
    ],
  },
  Packs: [
    { ...each(2), gold: 200 },
    { ...each(6), gold: 800 },
    { ...each(30), gold: 8000 },
  ],
  Subscription: { gold: 250, unlimitedLives: '3 hours', ...each(2) },
  Favorite: {
    gold1800: { unlimitedLives: '1 day', gold: 150 },
    gold3800: { unlimitedLives: '2 day', gold: 300 },
    gold6000: { unlimitedLives: '3 day', gold: 600 },
    gold25000: { unlimitedLives: '5 day', gold: 2500 },
    sweetPack: { unlimitedLives: '30 minutes', ...each(1) },
    jamPack: { gold: 250, ...each(1), unlimitedLives: '2 hours' },
    tastyPack: { gold: 550, ...each(2), unlimitedLives: '6 hours' },
    honeyPack: { gold: 750, ...each(3), unlimitedLives: '12 hours' },
    epicPack: { gold: 5000, ...each(6), unlimitedLives: '1 day' },
  },
};
