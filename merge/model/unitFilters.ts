import { Families } from './families/Families';
import type { UnitKind } from './UnitRecord';

/** Which units are meant: each field given must match. */
export interface UnitFilter {
  type?: string;
  code?: string;
  stage?: number;
}

/** Same family and same stage. */
export const equals = (a?: Partial<UnitKind>, b?: Partial<UnitKind>): boolean =>
  !!a && !!b && a.code !== undefined && a.stage !== undefined && a.code === b.code && a.stage === b.stage;

/** No filter lets every unit pass; of a list one filter must match. */
export function isApplicable(filter: UnitFilter | readonly UnitFilter[] | undefined, unit: UnitKind): boolean {
  if (!filter) return true;
  if (Array.isArray(filter)) return filter.some((one) => isApplicable(one, unit));
  const { type, code, stage } = filter as UnitFilter;
  if (type !== undefined && type !== Families[unit.code]?.type) return false;
  return (code === undefined || code === unit.code) && (stage === undefined || stage === unit.stage);
}

/** The stages below the given one. */
export const getPreviousStagesTargets = (code: string, stage: number): UnitKind[] =>
  Array.from({ length: stage }, (_, index) => ({ code, stage: index }));

/** Every stage of a family. */
export const getAllStagesTargets = (code: string): UnitKind[] =>
  getPreviousStagesTargets(code, Families[code].units.length);
