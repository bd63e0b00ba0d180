import type { StageData } from './Family';

/** What a finished unit pays; nothing at all instead of two zeros. */
export const createPrize = (exp = 0, coins = 0): Pick<StageData, 'createPrize'> =>
  exp || coins ? { createPrize: { exp, coins } } : {};
