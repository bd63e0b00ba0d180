import type { Merge } from '../Merge';

/**
 * Returns true when `units` more units find free cells. Otherwise shows how many cells are missing; `isRaised` puts the
 * hint above windows.
 */
export function hasRoom(game: Merge, units: number, isRaised = false): boolean {
  const left = units - game.map.countEmptySlots();
  if (left > 0) game.onHintMessage('messages:Spawn.nospace', isRaised, { left });
  return left <= 0;
}
