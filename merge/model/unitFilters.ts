import { Families, getFamily } from './families/Families';
import type { UnitKind } from './UnitRecord';

/** Selects units: each given field must match. */
export interface UnitFilter {
  type?: string;
  code?: string;
  stage?: number;
}

/** True when family and stage are the same. */
export const equals = (a?: Partial<UnitKind>, b?: Partial<UnitKind>): boolean =>
  !!a && !!b && a.code !== undefined && a.stage !== undefined && a.code === b.code && a.stage === b.stage;

/** True when the unit matches the filter, or one filter of a list. Without a filter, every unit matches. */
export function isApplicable(filter: UnitFilter | readonly UnitFilter[] | undefined, unit: UnitKind): boolean {
  if (!filter) return true;
  if (Array.isArray(filter)) return filter.some((one) => isApplicable(one, unit));
  const { type, code, stage } = filter as UnitFilter;
  if (type !== undefined && type !== Families[unit.code]?.type) return false;
  return (code === undefined || code === unit.code) && (stage === undefined || stage === unit.stage);
}

/** Returns the first unit that matches the filter. */
export const findUnit = <T extends UnitKind>(units: readonly T[], filter?: UnitFilter): T | undefined =>
  units.find((unit) => isApplicable(filter, unit));

/** Returns the stages below the given one. */
export const getPreviousStagesTargets = (code: string, stage: number): UnitKind[] =>
  Array.from({ length: stage }, (_, index) => ({ code, stage: index }));

/** Returns all stages of a family. */
export const getAllStagesTargets = (code: string): UnitKind[] =>
  getPreviousStagesTargets(code, getFamily(code).units.length);
