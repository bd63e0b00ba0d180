import type { RewardsConfig } from '../RewardsConfig';
import { gold } from './rewardLists';

/** Rewards of board games: gold. */
export const boardRewards = {
  Tournament: { prepareByRich: true, places: gold(300, 250, 200, 100, 50) },
  Sale: { gold: 500 },
  TreasureSearch: { prepareByRich: true, gold: 100 },
  StickersCollection: { prepareByRich: true, gold: 100 },
  DailyTask: { prepareByRich: true, 0: gold(80), 1: gold(120), 2: gold(160) },
  DailyCup: { places: gold(400, 250, 150, 50, 50, 50, 50, 50, 50, 50) },
  Packs: gold(800, 2600, 17000),
  Subscription: { gold: 600 },
  MiniGame: gold(50, 100),
  MiniGameNovice: gold(50),
  Favorite: { gold1800: { gold: 300 }, gold3800: { gold: 600 }, gold6000: { gold: 1200 }, gold25000: { gold: 5000 } },
} satisfies Partial<RewardsConfig>;
