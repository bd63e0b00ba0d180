import { type Reader, read } from '../../framework/core/read';
import { isKnownUnit } from './island/isKnownUnit';
import type { CellEntry, UnitRecord } from './UnitRecord';

const readFields: Reader<UnitRecord> = read.record(
  {
    code: read.text,
    stage: read.whole(0),
    prizesCount: read.amount,
    points: read.amount,
    prizes: read.list(read.text),
    grounded: read.oneOf(1, true, false),
    unbuilt: read.flag,
    time: read.time,
    state: read.whole(0),
    recipe: read.text,
    timeToReady: read.time,
    level: read.amount,
    changedLevels: read.amount,
    limit: read.time,
    site: read.record({ x: read.whole(0), y: read.whole(0) }, 'x', 'y'),
    mined: read.amount,
    harvested: read.amount,
    sinceLastHarvest: read.time,
    lastHarvested: read.time,
    progress: read.amount,
  },
  'code',
  'stage',
);

/** Reads a saved unit. One from a newer version keeps all its fields, because it is saved again. */
export const readUnitRecord: Reader<UnitRecord> = (value) => {
  const record = readFields(value);
  return record && !isKnownUnit(record) ? { ...(value as UnitRecord) } : record;
};

export const readCellEntries: Reader<CellEntry[]> = read.list(
  read.record({ x: read.whole(0), y: read.whole(0), data: readUnitRecord, kickout: read.flag }, 'x', 'y', 'data'),
);
