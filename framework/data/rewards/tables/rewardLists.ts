import type { Reward } from '../Reward';

/** Rewards of nothing but gold. */
export const gold = (...amounts: number[]): Reward[] => amounts.map((amount) => ({ gold: amount }));

/** The same reward for several places in a row. */
export const times = (count: number, reward: Reward): Reward[] => Array.from({ length: count }, () => reward);
