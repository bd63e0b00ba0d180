import { Random } from '../../framework/core/Random';
import type { Cell } from './Cell';
import { ISO_NEIGHBORS } from './Iso';
import type { Map2d } from './Map2d';
import type { Unit } from './Unit';

export interface SlotOptions {
  /** Distance up to which a better cell is preferred to the nearest one. */
  radius?: number;
  /** True when cells outside the screen are allowed. */
  skipCheckScreen?: boolean;
}

/** Maximum distance of a free cell. */
const LAST_RING = 99;

/**
 * Returns the best free cell for a new unit: near the start, on the screen, beside a unit that it merges with. Searches
 * rings around the start, each side from its middle to its corner, the sides in random order.
 */
export function findEmptySlot(
  map: Map2d,
  start: Cell,
  unit?: Unit,
  { radius = 9, skipCheckScreen = false }: SlotOptions = {},
  excluded: readonly Cell[] = [],
): Cell | undefined {
  const sides = Random.shuffle(ISO_NEIGHBORS);
  const hasMatch = matchTest(map, unit);
  // Reserve the dragged unit's cell, because the unit may have to return.
  const taken = map.dragging ? [...excluded, map.dragging] : excluded;
  const isFree = ({ x, y }: Cell) => map.isEmpty(x, y) && !taken.some((cell) => cell.x === x && cell.y === y);
  let checksScreen = !skipCheckScreen;
  let firstEmpty: Cell | undefined;
  let firstMatching: Cell | undefined;
  let firstOnScreen: Cell | undefined;

  for (let ring = 0; ring <= LAST_RING; ring++) {
    if (firstEmpty && (!checksScreen || ring > radius)) break;
    let isRingOnScreen = false;
    for (const cell of walkRing(start, ring, sides)) {
      const isOnScreen = checksScreen && map.isScreenCell(cell.x, cell.y);
      isRingOnScreen ||= isOnScreen;
      if (!isFree(cell)) continue;
      firstEmpty ??= cell;
      if (isOnScreen) {
        if (hasMatch(cell)) return cell;
        firstOnScreen ??= cell;
      } else if (!firstMatching && hasMatch(cell)) firstMatching = cell;
    }
    checksScreen &&= isRingOnScreen;
  }
  return firstOnScreen ?? firstMatching ?? firstEmpty;
}

/** Yields the cells of a square ring around `start`: first the middles of its sides, last the corners. */
function* walkRing(start: Cell, ring: number, sides: readonly Cell[]): Generator<Cell> {
  for (let distance = 0; distance <= ring; distance++) {
    for (const step of distance ? [distance, -distance] : [0]) {
      for (const side of sides) {
        const offset = side.x ? { x: side.x * ring, y: step } : { x: step, y: side.y * ring };
        yield { x: start.x + offset.x, y: start.y + offset.y };
      }
    }
  }
}

/** Returns a test for cells with a neighbour that merges with the unit. Units that can't merge fit anywhere. */
function matchTest(map: Map2d, unit?: Unit): (cell: Cell) => boolean {
  if (!unit || unit.getData().unmergeable) return () => true;
  return ({ x, y }) =>
    ISO_NEIGHBORS.some((side) => {
      const neighbour = map.getUnit(x + side.x, y + side.y);
      return !!neighbour && unit.isMergeable(neighbour) && !map.getFog(x + side.x, y + side.y);
    });
}
