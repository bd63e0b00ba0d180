import type { Reward } from '../data/rewards/Reward';
import { dailyTaskTypes as types } from './dailyTaskTypes';

const hard: Reward = { coins: 50, exp: 100 };

/** Rewards of the island's tasks, by type. */
export const taskRewards: Partial<Record<number, Reward>> = {
  [types.SPEND_GOLD]: { rubies: 6 },
  [types.DESTROY_ENT]: { coins: 15 },
  [types.MAKE_ORDER]: { coins: 15 },
  [types.BUY_UNITS_SHOP_ITEMS]: { coins: 15 },
  [types.SPEND_COINS]: { coins: 20 },
  [types.USE_RAINBOW]: { coins: 25 },
  [types.HARVEST_FRUITS]: { coins: 15 },
  [types.USE_WORKER]: { coins: 15 },
  [types.MERGE]: { coins: 20 },
  [types.PLAY_MINESWEEPER]: { coins: 30 },
  [types.MERGE_SOLDIERS]: hard,
  [types.OPEN_CHEST]: hard,
  [types.CLAIM_BUGS]: hard,
  [types.CREATE_SOURCE]: hard,
  [types.COMPLETE_ALL]: { unit: { code: 'dailytaskchest', stage: 0, amount: 1 } },
};
