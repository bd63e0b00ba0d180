import { LEVELS_PER_EPISODE } from './humanReadableNumber';

/** Returns the episode and level for an index that counts all levels from 0. */
export function humanUnReadableNumber(index: number): { level: number; episode: number } {
  return { level: index % LEVELS_PER_EPISODE, episode: Math.floor(index / LEVELS_PER_EPISODE) };
}
