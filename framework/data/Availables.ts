import { quarvel } from '../quarvel';
import type { AvailabilityRule } from './checkAvailable';

/** The episode and level from which some features are available. */
export const Availables = {
  PERIODIC_BONUS: { episode: 0, level: 4 },
  LEADER_BOARD: { episode: 1, level: 3 },
  FRIEND_REQUESTS: { episode: 0, level: 6 },
  BONUS_ROUND: { episode: 0, level: 10 },
  get DAILY_TASKS(): AvailabilityRule {
    return quarvel.config.type === 'merge' ? { episode: 0, level: 7 } : { episode: 2, level: 13 };
  },
  MOVES: { episode: 0, level: 4 },
  CREATE_SHORTCUT: { episode: 0, level: 5 },
};
