import type { RewardsConfig } from '../RewardsConfig';
import { times } from './rewardLists';

/** Rewards of match-3 games: boosters, lives and stars. */
export const match3Rewards: Partial<RewardsConfig> = {
  MiniGame: [
    { gold: 50 },
    { boosters: { 5: 1 }, gold: 50 },
    { boosters: { 5: 1 } },
    { gold: 50 },
    { boosters: { 6: 1 } },
    { boosters: { 6: 1 }, gold: 50 },
    { gold: 50 },
    { boosters: { 7: 1 } },
    { boosters: { 7: 1 }, gold: 50 },
  ],
  MiniGameBeginner: [{ unlimitedLives: '30 minutes' }],
  MiniGameNovice: [{ gold: 50 }],
  Tournament: {
    prepareByRich: true,
    places: [
      { boosters: { 5: 2, 6: 2, 7: 2 }, unlimitedLives: '12 hours' },
      { boosters: { 6: 1, 7: 1 }, unlimitedLives: '6 hour' },
      { boosters: { 5: 1, 6: 1 }, unlimitedLives: '1 hour' },
      { boosters: { 6: 1 }, unlimitedLives: '45 minutes', exp: 5 },
      { boosters: { 5: 1 }, unlimitedLives: '30 minutes', exp: 3 },
    ],
  },
  Sale: { boosters: { 0: 1, 1: 1, 2: 1 } },
  DailyTask: {
    prepareByRich: true,
    0: [{ boosters: { 5: 1 } }, { gold: 50 }, { stars: 3 }],
    1: [
      { boosters: { 0: 1 }, gold: 50, exp: 1 },
      { boosters: { 1: 1 }, exp: 1 },
      { stars: 4, gold: 50, exp: 1 },
    ],
    2: [
      { boosters: { 2: 1 }, gold: 50, exp: 3 },
      { boosters: { 0: 1, 1: 1 }, gold: 50, exp: 3 },
      { boosters: { 0: 1, 1: 1, 2: 1 }, exp: 3 },
    ],
  },
  TreasureSearch: { prepareByRich: true, unlimitedLives: '12 hours', stars: 10, exp: 20 },
  DailyCup: {
    places: [
      { unlimitedLives: '1 day', boosters: { 5: 5, 6: 5, 7: 5 } },
      { unlimitedLives: '6 hours', boosters: { 5: 4, 6: 4, 7: 4 } },
      { unlimitedLives: '3 hours', boosters: { 5: 3, 6: 3, 7: 3 } },
      { unlimitedLives: '2 hour', boosters: { 5: 1, 6: 1, 7: 1 } },
      ...times(3, { boosters: { 5: 1, 6: 1 }, unlimitedLives: '2 hour' }),
      ...times(3, { boosters: { 5: 1 }, unlimitedLives: '1 hour' }),
    ],
  },
  Packs: [
    { boosters: { 0: 1, 1: 1, 2: 1 }, gold: 300, unlimitedLives: '1 day' },
    { boosters: { 2: 3 }, gold: 1800, unlimitedLives: '3 day' },
    { boosters: { 0: 9, 1: 9, 2: 9 }, gold: 12000, unlimitedLives: '9 day' },
  ],
  Subscription: { gold: 300, exp: 1, unlimitedLives: '2 hours', randomBoosters: { types: [0, 1, 2], amount: 3 } },
  Favorite: {
    sweetPack: { unlimitedLives: '12 hours', exp: 3, stars: 2 },
    jamPack: { unlimitedLives: '1 day', exp: 5, stars: 4 },
    tastyPack: { unlimitedLives: '2 days', exp: 15, stars: 6 },
    honeyPack: { unlimitedLives: '3 days', exp: 20, stars: 8 },
    epicPack: { unlimitedLives: '5 days', exp: 40, stars: 12 },
    gold1800: { unlimitedLives: '1 day', exp: 5, stars: 4 },
    gold3800: { unlimitedLives: '2 day', exp: 15, stars: 6 },
    gold6000: { unlimitedLives: '3 day', exp: 20, stars: 8 },
    gold25000: { unlimitedLives: '5 day', exp: 40, stars: 10 },
  },
};

export const match3BonusWorld: RewardsConfig['BonusWorld'] = [
  { level: 3, reward: { unlimitedLives: '1 hour' } },
  { level: 8, reward: { unlimitedLives: '1 hours', exp: 5, boosters: { 5: 1, 6: 1 } } },
  { level: 15, reward: { gold: 150, unlimitedLives: '24 hours', boosters: { 5: 1, 6: 1, 7: 1 } } },
];
