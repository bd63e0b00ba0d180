/*
 * Moves a node along a cubic curve to its end point. The start isn't a parameter: travel supplies
 * it as the node's own position, and one fraction drives both axes.
 */
import type { Point } from '../geometry';
import { bezier } from '../math';
import type { Action } from './Action';
import { travel } from './travel';

export interface Bezier {
  control1: Point;
  control2: Point;
  end: Point;
}

/** Moves along a cubic Bezier curve. */
export const bezierTo = (seconds: number, { control1, control2, end }: Bezier): Action =>
  travel(seconds, (fraction, node, from) => {
    const x = bezier(from.x, control1.x, control2.x, end.x, fraction);
    node.setPosition(x, bezier(from.y, control1.y, control2.y, end.y, fraction));
  });
