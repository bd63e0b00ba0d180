import type { Point } from '../geometry';
import type { Action } from './Action';
import { travel } from './travel';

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
export const bezierTo = (seconds: number, { control1, control2, end }: Bezier): Action =>
  travel(seconds, (share, node, from) => {
    const x = cubic(from.x, control1.x, control2.x, end.x, share);
    node.setPosition(x, cubic(from.y, control1.y, control2.y, end.y, share));
  });
