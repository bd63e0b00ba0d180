import type { RewardsConfig } from '../RewardsConfig';
import { boardRewards } from './boardRewards';
import { weeklyCup } from './differencesRewards';
import { gold, times } from './rewardLists';

const random = (types: number[], amount: number) => ({ randomBoosters: { types, amount } });
const each = (amount: number) => ({ boosters: { 13: amount, 14: amount, 15: amount } });

const laurelrun: Partial<RewardsConfig> = {
  Subscription: { gold: 600, unlimitedLives: '3 hours' },
  TreasureSearch: { unlimitedLives: '12 hours' },
  WeeklyCup: weeklyCup,
  Favorite: {
    gold1800: { unlimitedLives: '1 day', gold: 150 },
    gold3800: { unlimitedLives: '2 day', gold: 300 },
    gold6000: { unlimitedLives: '3 day', gold: 600 },
    gold25000: { unlimitedLives: '5 day', gold: 2500 },
  },
};

const whiskertumble: Partial<RewardsConfig> = {
  Tournament: {
    prepareByRich: true,
    places: [
      each(2),
      { boosters: { 14: 2, 15: 2 } },
      each(1),
      { boosters: { 14: 1, 15: 1 } },
      { boosters: { 13: 1, 14: 1 } },
    ],
  },
  Packs: [
    { ...each(2), gold: 200 },
    { ...each(6), gold: 800 },
    { ...each(30), gold: 8000 },
  ],
  DailyTask: {
    0: [{ boosters: { 13: 1 } }],
    1: [{ boosters: { 14: 1 }, gold: 80 }],
    2: [{ boosters: { 15: 2 }, gold: 160 }],
  },
  DailyCup: {
    places: [
      { ...each(5), gold: 300 },
      { ...each(4), gold: 200 },
      { ...each(3), gold: 100 },
      { ...each(2), gold: 50 },
      ...times(3, { ...each(1), gold: 50 }),
      ...times(3, each(1)),
    ],
  },
  MiniGame: [
    { gold: 50, ...random([14, 15], 1) },
    { gold: 50, ...random([14, 15], 2) },
    random([14, 15], 1),
    random([14, 15], 2),
  ],
  MiniGameBeginner: gold(50, 100),
  MiniGameNovice: [{ gold: 50, ...random([13, 14, 15], 1) }],
  Subscription: { gold: 250, ...each(2) },
  Favorite: {
    ...boardRewards.Favorite,
    sweetPack: each(1),
    jamPack: { gold: 250, ...each(1) },
    tastyPack: { gold: 550, ...each(2) },
    honeyPack: { gold: 750, ...each(3) },
    epicPack: { gold: 5000, ...each(6) },
  },
  TreasureSearch: { gold: 100, ...each(1) },
};

const boosters = (amount: number) => ({ boosters: { 5: amount, 6: amount, 7: amount } });

const richPacks: Partial<RewardsConfig> = {
  Packs: [
    { ...boosters(1), gold: 500, unlimitedLives: '1 day' },
    { ...boosters(2), gold: 1800, unlimitedLives: '3 day' },
    { ...boosters(14), gold: 12000, unlimitedLives: '9 day' },
  ],
};

/** Rewards of single projects that replace those of their type. */
export const projectRewards: Record<string, Partial<RewardsConfig> | undefined> = {
  laurelrun,
  whiskertumble,
  trumpetal: { ...boardRewards, MiniGameBeginner: undefined },
  candlewick: richPacks,
  glyphwater: richPacks,
  gumdrift: richPacks,
  mistharbor: richPacks,
  quillmoor: richPacks,
  ashgrove: richPacks,
};
