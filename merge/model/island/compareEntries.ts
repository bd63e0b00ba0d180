import { Families } from '../families/Families';
import type { CellEntry } from '../UnitRecord';

/** Heroes are loaded first: the prizes of other units depend on them. */
export const LOAD_UNITS_TYPES_ORDER: readonly string[] = ['hero'];

export function compareEntries({ data: a }: CellEntry, { data: b }: CellEntry): number {
  return rankOf(a.code) - rankOf(b.code) || a.code.localeCompare(b.code) || a.stage - b.stage;
}

function rankOf(code: string): number {
  const rank = LOAD_UNITS_TYPES_ORDER.indexOf(Families[code]?.type ?? '');
  return rank < 0 ? LOAD_UNITS_TYPES_ORDER.length : rank;
}
