import { Families } from '../families/Families';
import type { UnitKind } from '../UnitRecord';

export interface MergeBonus {
  /** Units of the next stage. */
  bonus: number;
  /** Units that stay what they are. */
  keepLast: number;
  /** The number of units at which the first bundle would be worth twice as much. */
  next: number;
}

/** What a merge of so many equal units gives. Three make one, but five make two, nine four, seventeen eight. */
export function mergeBonus({ code, stage }: UnitKind, count: number): MergeBonus {
  const { type, units } = Families[code];
  // A hero comes alone; what is left of his things stays.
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
