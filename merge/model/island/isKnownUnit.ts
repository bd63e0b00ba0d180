import { Families } from '../families/Families';
import type { UnitRecord } from '../UnitRecord';

/** Whether this build knows the family and the stage that a record names. */
export const isKnownUnit = (record: Partial<UnitRecord> | undefined): record is UnitRecord =>
  !!record?.code && Object.hasOwn(Families, record.code) && !!Families[record.code].units[record.stage as number];
