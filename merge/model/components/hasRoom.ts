import type { Merge } from '../Merge';

/** Whether so many more units find a cell. If not, the player hears how many cells to free, above a window if asked. */
export function hasRoom(game: Merge, units: number, isRaised = false): boolean {
  const left = units - game.map.countEmptySlots();
  if (left > 0) game.onHintMessage('messages:Spawn.nospace', isRaised, { left });
  return left <= 0;
}
