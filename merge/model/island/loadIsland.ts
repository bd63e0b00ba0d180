import { throwAsync } from '../../../framework/core/errors/throwAsync';
import { quarvel } from '../../../framework/quarvel';
import type { Merge } from '../Merge';
import { LAYER_UNITS } from '../mapLayers';
import type { CellEntry } from '../UnitRecord';
import { compareEntries } from './compareEntries';
import { isKnownUnit } from './isKnownUnit';

/**
 * Places the saved units. A unit that only a later version knows blocks its cell, so that nothing overwrites its
 * record.
 */
export function loadIsland(game: Merge, entries: readonly CellEntry[]): void {
  const known = entries.filter((entry) => {
    if (!isKnownUnit(entry.data)) game.map.closeCell(entry.x, entry.y);
    return isKnownUnit(entry.data);
  });
  const homeless: CellEntry[] = [];
  for (const entry of known.sort(compareEntries)) {
    if (!game.map.isGround(entry.x, entry.y)) {
      homeless.push(entry);
      continue;
    }
    try {
      game.loadUnit(entry);
    } catch (error) {
      game.map.remove(LAYER_UNITS, entry.x, entry.y);
      game.map.closeCell(entry.x, entry.y);
      throwAsync(`Unit at ${entry.x}_${entry.y} not loaded`, error as Error);
    }
  }
  moveToKickOuts(homeless);
}

/** These cells are no ground any more. `restoreKickOuts` finds new ones when the game starts. */
function moveToKickOuts(homeless: readonly CellEntry[]): void {
  if (homeless.length === 0) return;
  const { unitSaver } = quarvel;
  unitSaver.saveKickOuts([...unitSaver.loadKickOuts(), ...homeless.map((entry) => ({ ...entry, kickout: true }))]);
  for (const { x, y } of homeless) unitSaver.remove(x, y);
}
