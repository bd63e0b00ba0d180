import { getFamily, getStageData } from './families/Families';
import type { FamilyType, StageData } from './families/Family';
import type { FieldRecord } from './UnitRecord';

/** A unit of the level's design, with fields of its family that affect its cell. */
export interface MapUnit extends FieldRecord {
  type?: FamilyType;
  multicell?: StageData['multicell'];
  important?: boolean;
}

/** Reads a unit of the level's design. Mineable trees and rocks are fixed to the ground. */
export function readMapUnit(record: FieldRecord): MapUnit {
  const { type } = getFamily(record.code);
  const { mineable, multicell, important } = getStageData(record);
  const unit: MapUnit = { ...record, type, multicell, important };
  if (type === 'source' && mineable) unit.grounded = true;
  return unit;
}
