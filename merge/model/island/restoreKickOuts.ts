import { throwAsync } from '../../../framework/core/errors/throwAsync';
import { quarvel } from '../../../framework/quarvel';
import type { Merge } from '../Merge';
import type { Unit } from '../Unit';
import type { CellEntry } from '../UnitRecord';
import { isKnownUnit } from './isKnownUnit';

/**
 * Brings back the units that lost their cell. Those for which there is still no room, and those that this build can't
 * make, wait for the next game.
 */
export function restoreKickOuts(game: Merge): void {
  const waiting: CellEntry[] = quarvel.unitSaver.loadKickOuts();
  if (waiting.length === 0) return;
  const left = waiting.filter((entry) => {
    const unit = restore(game, entry);
    if (unit) game.onUnitAvailable(unit);
    quarvel.eventLogger.logEvent(`restore_kickout_${unit ? nameOf(unit) : 'fail'}`);
    return !unit;
  });
  quarvel.unitSaver.saveKickOuts(left);
}

function restore(game: Merge, { x, y, data }: CellEntry): Unit | undefined {
  const slot = isKnownUnit(data) ? game.map.findEmptySlot(x, y) : undefined;
  if (!slot) return undefined;
  try {
    return game.loadUnit({ ...slot, data });
  } catch (error) {
    throwAsync(`Unit for ${slot.x}_${slot.y} not restored`, error as Error);
    // It may stand there all the same, only without a picture.
    return game.map.getUnit(slot.x, slot.y);
  }
}

function nameOf(unit: Unit): string {
  const { makesorder, important } = unit.getData();
  return makesorder || important ? `${unit.code}_${unit.stage}` : unit.code;
}
