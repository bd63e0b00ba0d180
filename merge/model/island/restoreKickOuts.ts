import { quarvel } from '../../../framework/quarvel';
import type { Merge } from '../Merge';
import type { Unit } from '../Unit';
import type { CellEntry } from '../UnitRecord';
import { isKnownUnit } from './isKnownUnit';

/** Brings back the units that lost their cell. Those for which there is still no room wait for the next game. */
export function restoreKickOuts(game: Merge): void {
  const waiting: CellEntry[] = quarvel.unitSaver.loadKickOuts();
  if (waiting.length === 0) return;
  const left = waiting.filter((entry) => {
    const slot = isKnownUnit(entry.data) && game.map.findEmptySlot(entry.x, entry.y);
    const unit = slot && game.loadUnit({ ...slot, data: entry.data });
    if (unit) game.onUnitAvailable(unit);
    quarvel.eventLogger.logEvent(`restore_kickout_${unit ? nameOf(unit) : 'fail'}`);
    return !unit;
  });
  quarvel.unitSaver.saveKickOuts(left);
}

function nameOf(unit: Unit): string {
  const { makesorder, important } = unit.getData();
  return makesorder || important ? `${unit.code}_${unit.stage}` : unit.code;
}
