export const LEVELS_PER_EPISODE = 15;

/** The number that players know a level by. */
export function humanReadableNumber(episode: number | string, level: number): number {
  return (Number.parseInt(String(episode), 10) || 0) * LEVELS_PER_EPISODE + level + 1;
}
