import type { StageData } from './Family';

/** Returns the reward for a finished unit, or no field when there is none. */
export const createPrize = (exp = 0, coins = 0): Pick<StageData, 'createPrize'> =>
  exp || coins ? { createPrize: { exp, coins } } : {};
