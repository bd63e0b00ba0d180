import type { Cell } from '../../model/Cell';
import { ISO_NEIGHBORS } from '../../model/Iso';
import type { Map2d } from '../../model/Map2d';

/** How the player gets to a cell. */
export const BEHIND_OBSTACLE = 1;
const REACHABLE = 2;

/**
 * Walks over the open land from its centres and marks every cell that can be reached. Behind an obstacle the walk
 * goes on, but what is found only there counts as cut off. A centre never does: the player was there before the way
 * from other land came to light. The marks lie row by row.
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
      if (!map.isGround(x, y) || mark <= marks[place] || isClosed(x, y)) continue;
      marks[place] = mark;
      const next = isObstacle(x, y) ? BEHIND_OBSTACLE : mark;
      for (const side of ISO_NEIGHBORS) queue.push({ x: x + side.x, y: y + side.y, mark: next });
    }
  }
  return marks;
}
