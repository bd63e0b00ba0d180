import { LEVELS_PER_EPISODE } from '../../core/humanReadableNumber';
import { parseJson } from '../../core/parseJson';
import { read } from '../../core/read';

/** A number for each level of an episode that has one. */
export type ByLevel = Record<number, number>;

/** The stars of an episode form one number, with a digit from 0 to 3 for each level. */
const STARS_BASE = 4;

const levelNumbers = Array.from({ length: LEVELS_PER_EPISODE }, (_, level) => level);
const readScores = read.table(read.whole(0));
const readStars = read.whole(0, STARS_BASE ** LEVELS_PER_EPISODE - 1);

/** Results as the game server stores them: JSON texts. */
export const packScores = (scores: ByLevel): string => JSON.stringify(levelNumbers.map((level) => scores[level] ?? 0));
export const packStars = (stars: ByLevel): string =>
  JSON.stringify(levelNumbers.reduce((sum, level) => sum + (stars[level] ?? 0) * STARS_BASE ** level, 0));

/** Return undefined for a text that can't be read. */
export const parseScores = (text: string): ByLevel | undefined => readScores({ ...(parseJson(text) as object) });
export function parseStars(text: string): ByLevel | undefined {
  const value = parseJson(text);
  if (typeof value === 'object') return readScores({ ...value });
  const sum = readStars(value);
  if (sum === undefined) return undefined;
  return Object.fromEntries(levelNumbers.map((level) => [level, Math.floor(sum / STARS_BASE ** level) % STARS_BASE]));
}
