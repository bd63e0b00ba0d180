import type { Reward } from '../Reward';

/** Creates rewards that consist of gold only. */
export const gold = (...amounts: number[]): Reward[] => amounts.map((amount) => ({ gold: amount }));

/** Repeats a reward for several places. */
export const times = (count: number, reward: Reward): Reward[] => Array.from({ length: count }, () => reward);
