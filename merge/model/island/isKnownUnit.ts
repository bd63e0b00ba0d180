import { Families } from '../families/Families';
import type { UnitRecord } from '../UnitRecord';

/** True when this version has the record's family and stage. */
export const isKnownUnit = (record: Partial<UnitRecord> | undefined): record is UnitRecord =>
  !!record?.code && Object.hasOwn(Families, record.code) && !!Families[record.code]?.units[record.stage as number];
