import { throwAsync } from '../../../framework/core/errors/throwAsync';
import { quarvel } from '../../../framework/quarvel';
import type { Merge } from '../Merge';
import type { Unit } from '../Unit';
import type { CellEntry } from '../UnitRecord';
import { isKnownUnit } from './isKnownUnit';

/**
 * Restores units that have lost their cell. Those without a free cell wait for one; those that this version can't
 * create wait for the next start.
 */
export function restoreKickOuts(game: Merge): void {
  const waiting: CellEntry[] = quarvel.unitSaver.loadKickOuts();
  game.hasWaitingUnits = false;
  if (waiting.length === 0) return;
  let hasRoom = game.map.countEmptySlots() > 0;
  const left = waiting.filter((entry) => {
    // On a full map, the search for a free cell visits every cell.
    const unit = hasRoom ? restore(game, entry) : undefined;
    if (unit) {
      unit.onAdd();
      game.onUnitAvailable(unit);
      hasRoom = game.map.countEmptySlots() > 0;
    }
    quarvel.eventLogger.logEvent(`restore_kickout_${unit ? nameOf(unit) : 'fail'}`);
    return !unit;
  });
  quarvel.unitSaver.saveKickOuts(left);
  game.hasWaitingUnits = left.length > 0 && !hasRoom;
}

function restore(game: Merge, { x, y, data }: CellEntry): Unit | undefined {
  const slot = isKnownUnit(data) ? game.map.findEmptySlot(x, y) : undefined;
  if (!slot) return undefined;
  try {
    return game.loadUnit({ ...slot, data });
  } catch (error) {
    throwAsync(`Unit for ${slot.x}_${slot.y} not restored`, error as Error);
    // The unit may be on the map, even if creating its view has failed.
    return game.map.getUnit(slot.x, slot.y);
  }
}

function nameOf(unit: Unit): string {
  const { makesorder, important } = unit.getData();
  return makesorder || important ? `${unit.code}_${unit.stage}` : unit.code;
}
