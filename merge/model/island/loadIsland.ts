import { throwAsync } from '../../../framework/core/errors/throwAsync';
import { quarvel } from '../../../framework/quarvel';
import type { Merge } from '../Merge';
import { LAYER_UNITS } from '../mapLayers';
import type { CellEntry } from '../UnitRecord';
import { compareEntries } from './compareEntries';
import { isKnownUnit } from './isKnownUnit';

/**
 * Puts the stored units back on the island. One that only a later version of the game knows closes its cell, so that
 * nothing overwrites its record.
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

/** The land under these units is gone; they get another place when the game starts. */
function moveToKickOuts(homeless: readonly CellEntry[]): void {
  if (homeless.length === 0) return;
  const { unitSaver } = quarvel;
  unitSaver.saveKickOuts([...unitSaver.loadKickOuts(), ...homeless.map((entry) => ({ ...entry, kickout: true }))]);
  for (const { x, y } of homeless) unitSaver.remove(x, y);
}
