import type { Cell } from './Cell';
import { Iso } from './Iso';
import type { Map2d } from './Map2d';

interface Step extends Cell {
  previous?: Step;
  /** True when the last step was along x. Paths prefer to keep the direction. */
  alongX: boolean;
}

const { DOWN_LEFT, DOWN_RIGHT, UP_LEFT, UP_RIGHT } = Iso;
const KEEP_X = [UP_RIGHT, DOWN_LEFT, DOWN_RIGHT, UP_LEFT];
const KEEP_Y = [DOWN_RIGHT, UP_LEFT, UP_RIGHT, DOWN_LEFT];

/** Returns the shortest path over free ground, including both ends. Fog doesn't block it. */
export function findPath(map: Map2d, from: Cell, to: Cell): Cell[] | undefined {
  const keyOf = (x: number, y: number) => x + y * map.width;
  const seen = new Set([keyOf(from.x, from.y)]);
  const queue: Step[] = [{ x: from.x, y: from.y, alongX: false }];
  for (const step of queue) {
    if (step.x === to.x && step.y === to.y) return listSteps(step);
    for (const side of step.alongX ? KEEP_X : KEEP_Y) {
      const x = step.x + side.x;
      const y = step.y + side.y;
      if (seen.has(keyOf(x, y)) || !map.isGround(x, y) || map.getUnit(x, y)) continue;
      seen.add(keyOf(x, y));
      queue.push({ x, y, previous: step, alongX: side.x !== 0 });
    }
  }
  return undefined;
}

function listSteps(last: Step): Cell[] {
  const path: Cell[] = [];
  for (let step: Step | undefined = last; step; step = step.previous) path.unshift({ x: step.x, y: step.y });
  return path;
}
