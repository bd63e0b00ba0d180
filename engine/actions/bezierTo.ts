import type { Point } from '../geometry';
import type { Action } from './Action';
import { TimedAction } from './TimedAction';

const cubic = (a: number, b: number, c: number, d: number, t: number) => {
  const u = 1 - t;
  return u * u * u * a + 3 * u * u * t * b + 3 * u * t * t * c + t * t * t * d;
};

export interface Bezier {
  control1: Point;
  control2: Point;
  end: Point;
}

/** Flies along a curve that two points pull to their side. */
export function bezierTo(seconds: number, { control1, control2, end }: Bezier): Action {
  const from = { x: 0, y: 0 };
  return new TimedAction(seconds, {
    start({ x, y }) {
      from.x = x;
      from.y = y;
    },
    update(share, node) {
      node.setPosition(
        cubic(from.x, control1.x, control2.x, end.x, share),
        cubic(from.y, control1.y, control2.y, end.y, share),
      );
    },
  });
}
