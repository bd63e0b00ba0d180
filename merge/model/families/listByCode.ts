import type { UnitKind } from '../UnitRecord';
import { Families } from './Families';

/** The stages of a family that the player gets to see in lists. */
export const listByCode = (code: string): UnitKind[] =>
  Families[code].units.flatMap((data, stage) => (data.temporary ? [] : [{ code, stage }]));
