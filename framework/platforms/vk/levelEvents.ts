import { Random } from '../../core/Random';
import type { Activity } from '../../social/Social';

/** VK's ids of special events, by level number. */
const MISSIONS: Record<number, number> = {
  1: 3,
  2: 4,
  3: 5,
  4: 6,
  5: 7,
  6: 8,
  10: 9,
  20: 10,
  50: 11,
  100: 12,
  150: 13,
  200: 14,
  300: 15,
  500: 16,
  750: 17,
  1000: 18,
  1500: 19,
  2000: 20,
};
const LEVEL = 1;
const SCORE = 2;

/** Chooses VK's event for a passed level: a special one, else at random the level or the score. */
export function describeLevel(levelNumber: number, { levelNo, score }: Activity): { id: number; value?: number } {
  const mission = MISSIONS[levelNumber];
  if (mission) return { id: mission, value: 0 };
  const isScore = Random.mathChoose([false, true]) && score;
  return isScore ? { id: SCORE, value: score } : { id: LEVEL, value: levelNo };
}
