import { Random } from '../../core/Random';
import type { Activity } from '../../social/Social';

/** The levels that VK has events of its own for, and their numbers there. */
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

/** What VK's news say of a level that was passed: that a mark is reached, or now the level, now the points. */
export function describeLevel(levelNumber: number, { levelNo, score }: Activity): { id: number; value?: number } {
  const mission = MISSIONS[levelNumber];
  if (mission) return { id: mission, value: 0 };
  const tellsScore = Random.mathChoose([false, true]) && score;
  return tellsScore ? { id: SCORE, value: score } : { id: LEVEL, value: levelNo };
}
