import type { Point, Rect } from '../../../engine';

/** Shifts that would put a box on an obstacle. */
interface Forbidden {
  left: number;
  right: number;
  bottom: number;
  top: number;
}

/**
 * Returns the shortest shift that moves all boxes together off all obstacles, or undefined when there is none. `range`
 * contains the possible shifts.
 */
export function findClearShift(boxes: readonly Rect[], obstacles: readonly Rect[], range: Rect): Point | undefined {
  const forbidden = boxes.flatMap((box) =>
    obstacles.map(
      (obstacle): Forbidden => ({
        left: obstacle.x - box.x - box.width,
        right: obstacle.x + obstacle.width - box.x,
        bottom: obstacle.y - box.y - box.height,
        top: obstacle.y + obstacle.height - box.y,
      }),
    ),
  );
  const start = clamp(0, range.y, range.height);
  // The shortest shift goes straight up or down, or along the side of a forbidden area.
  const sides = forbidden.flatMap(({ left, right }) => [left, right]);
  let shortest: Point | undefined;
  let least = Number.POSITIVE_INFINITY;
  for (const x of new Set([0, ...sides].map((side) => clamp(side, range.x, range.width)))) {
    if (Math.abs(x) >= least) continue;
    const areas = forbidden.filter(({ left, right }) => x > left && x < right);
    for (const edge of ['top', 'bottom'] as const) {
      const y = leave(areas, start, edge);
      const length = Math.hypot(x, y);
      if (length >= least || y !== clamp(y, range.y, range.height)) continue;
      shortest = { x, y };
      least = length;
    }
  }
  return shortest;
}

const clamp = (value: number, start: number, length: number) => Math.min(start + length, Math.max(start, value));

/** Returns the nearest height outside all areas, in the direction of the given edge. */
function leave(areas: readonly Forbidden[], y: number, edge: 'top' | 'bottom'): number {
  const area = areas.find(({ bottom, top }) => y > bottom && y < top);
  return area ? leave(areas, area[edge], edge) : y;
}
