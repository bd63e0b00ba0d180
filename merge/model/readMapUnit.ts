import { Families } from './families/Families';
import type { FamilyType, StageData } from './families/Family';
import type { FieldRecord } from './UnitRecord';

/** A unit of the level's design, with what its family says about its place. */
export interface MapUnit extends FieldRecord {
  type?: FamilyType;
  multicell?: StageData['multicell'];
  important?: boolean;
}

/** Reads a unit that the level puts on a cell. What can be dug out there is fixed to the ground. */
export function readMapUnit(record: FieldRecord): MapUnit {
  const { type, units } = Families[record.code];
  const { mineable, multicell, important } = units[record.stage];
  const unit: MapUnit = { ...record, type, multicell, important };
  if (type === 'source' && mineable) unit.grounded = true;
  return unit;
}
