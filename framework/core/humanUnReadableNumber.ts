import { LEVELS_PER_EPISODE } from './humanReadableNumber';

/** Episode and level of a level counted through from 0. */
export function humanUnReadableNumber(index: number): { level: number; episode: number } {
  return { level: index % LEVELS_PER_EPISODE, episode: Math.floor(index / LEVELS_PER_EPISODE) };
}
