import { getFamily } from '../families/Families';
import type { UnitKind } from '../UnitRecord';

export interface MergeBonus {
  /** Number of units of the next stage. */
  bonus: number;
  /** Number of units that stay unchanged. */
  keepLast: number;
  /** Number of units for the next better bonus. */
  next: number;
}

/**
 * Returns the result of merging `count` equal units. Three give one, but five give two, nine four and seventeen eight.
 */
export function mergeBonus({ code, stage }: UnitKind, count: number): MergeBonus {
  const { type, units } = getFamily(code);
  // A hero is created once; further items stay.
  if (count >= 3 && type === 'hero' && stage === units.length - 2) return { bonus: 1, keepLast: count - 3, next: 5 };
  let bonus = 0;
  let next = 0;
  let left = count;
  while (left >= 3) {
    let size = 3;
    let worth = 1;
    while (2 * size - 1 <= left) {
      size = 2 * size - 1;
      worth *= 2;
    }
    next ||= 2 * size - 1;
    bonus += worth;
    left -= size;
  }
  return { bonus, keepLast: left, next: next || 5 };
}
