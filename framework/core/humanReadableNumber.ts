export const LEVELS_PER_EPISODE = 15;

/** Returns the number that players see for a level: episodes are counted through, from 1. */
export function humanReadableNumber(episode: number | string, level: number): number {
  return (Number.parseInt(String(episode), 10) || 0) * LEVELS_PER_EPISODE + level + 1;
}
