import type { Cell } from '../../model/Cell';
import { ISO_NEIGHBORS } from '../../model/Iso';
import type { Map2d } from '../../model/Map2d';

/** Marks of a cell; 0 means that no path leads to it. */
export const BEHIND_OBSTACLE = 1;
const REACHABLE = 2;

/**
 * Flood fill over open cells, started at each centre. Returns a mark for each cell, row by row. Cells that are found
 * only behind an obstacle are marked `BEHIND_OBSTACLE`. Centres always count as reachable: obstacles that appear later
 * must not cover a block that the player has opened.
 */
export function markReach(
  map: Map2d,
  centers: readonly Cell[],
  { isClosed, isObstacle }: Record<'isClosed' | 'isObstacle', (x: number, y: number) => boolean>,
): Uint8Array {
  const marks = new Uint8Array(map.width * map.height);
  for (const center of centers) {
    if (marks[center.x + center.y * map.width] === REACHABLE) continue;
    const queue = [{ x: center.x, y: center.y, mark: REACHABLE }];
    for (const { x, y, mark } of queue) {
      const place = x + y * map.width;
      if (!map.isGround(x, y) || mark <= marks[place]! || isClosed(x, y)) continue;
      marks[place] = mark;
      const next = isObstacle(x, y) ? BEHIND_OBSTACLE : mark;
      for (const side of ISO_NEIGHBORS) queue.push({ x: x + side.x, y: y + side.y, mark: next });
    }
  }
  return marks;
}
