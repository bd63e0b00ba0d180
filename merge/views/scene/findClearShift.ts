import type { Point, Rect } from '../../../engine';

/**
 * Returns the shortest shift that moves all boxes together off all obstacles, or undefined when there is none. `range`
 * contains the possible shifts.
 */
export function findClearShift(boxes: readonly Rect[], obstacles: readonly Rect[], range: Rect): Point | undefined {
  // Each pair of a box and an obstacle forbids a rectangle of shifts.
  const forbidden = boxes.flatMap((box) =>
    obstacles.map((obstacle) => ({
      left: obstacle.x - box.x - box.width,
      right: obstacle.x + obstacle.width - box.x,
      bottom: obstacle.y - box.y - box.height,
      top: obstacle.y + obstacle.height - box.y,
    })),
  );
  // On each axis, the shortest shift is none, or it ends at the edge of a forbidden rectangle.
  const listSteps = (edges: number[], start: number, length: number) =>
    new Set([0, ...edges].map((edge) => Math.min(start + length, Math.max(start, edge))));
  const across = listSteps(
    forbidden.flatMap(({ left, right }) => [left, right]),
    range.x,
    range.width,
  );
  const along = listSteps(
    forbidden.flatMap(({ bottom, top }) => [bottom, top]),
    range.y,
    range.height,
  );
  let shortest: Point | undefined;
  let least = Number.POSITIVE_INFINITY;
  for (const x of across) {
    for (const y of along) {
      const length = Math.hypot(x, y);
      if (length >= least) continue;
      if (forbidden.some((area) => x > area.left && x < area.right && y > area.bottom && y < area.top)) continue;
      shortest = { x, y };
      least = length;
    }
  }
  return shortest;
}
