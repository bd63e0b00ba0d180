import { Random } from '../../framework/core/Random';
import type { Cell } from './Cell';
import { ISO_NEIGHBORS } from './Iso';
import type { Map2d } from './Map2d';
import type { Unit } from './Unit';

export interface SlotOptions {
  /** How far a better cell is looked for. */
  radius?: number;
  /** Cells off the screen are as good. */
  skipCheckScreen?: boolean;
}

/** No cell farther away is found. */
const LAST_RING = 99;

/**
 * The free cell that suits a new unit best: near the start, on the screen, beside a unit it can merge with.
 * Rings around the start are walked from the middles of their sides to their corners, the sides in random order.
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
  // The unit in the player's hand may have to return to its cell.
  const taken = map.dragging ? [...excluded, map.dragging] : excluded;
  const isFree = (x: number, y: number) => map.isEmpty(x, y) && !taken.some((cell) => cell.x === x && cell.y === y);
  let checksScreen = !skipCheckScreen;
  let firstEmpty: Cell | undefined;
  let firstMatching: Cell | undefined;
  let firstOnScreen: Cell | undefined;

  for (let ring = 0; ring <= LAST_RING; ring++) {
    if (firstEmpty && (!checksScreen || ring > radius)) break;
    let isRingOnScreen = false;
    for (const step of stepsFromMiddle(ring)) {
      for (const side of sides) {
        const x = start.x + (side.x ? side.x * ring : step);
        const y = start.y + (side.x ? step : side.y * ring);
        const isOnScreen = checksScreen && map.isScreenCell(x, y);
        isRingOnScreen ||= isOnScreen;
        if (!isFree(x, y)) continue;
        firstEmpty ??= { x, y };
        if (isOnScreen) {
          if (hasMatch(x, y)) return { x, y };
          firstOnScreen ??= { x, y };
        } else if (!firstMatching && hasMatch(x, y)) firstMatching = { x, y };
      }
    }
    checksScreen &&= isRingOnScreen;
  }
  return firstOnScreen ?? firstMatching ?? firstEmpty;
}

/** 0, 1, −1, 2, −2 … up to the corner. */
function* stepsFromMiddle(ring: number): Generator<number> {
  yield 0;
  for (let step = 1; step <= ring; step++) {
    yield step;
    yield -step;
  }
}

/** Says whether the unit would have an equal neighbour at a cell. One that can't merge is at home anywhere. */
function matchTest(map: Map2d, unit?: Unit): (x: number, y: number) => boolean {
  if (!unit || unit.getData().unmergeable) return () => true;
  return (x, y) =>
    ISO_NEIGHBORS.some((side) => {
      const neighbour = map.getUnit(x + side.x, y + side.y);
      return !!neighbour && unit.isMergeable(neighbour) && !map.getFog(x + side.x, y + side.y);
    });
}
