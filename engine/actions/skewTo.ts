/*
 * Interpolates both skew angles of a node from their present values to the targets, with a point
 * holding the two start angles as x and y.
 */
import type { Point } from '../geometry';
import { between } from '../math';
import type { Action } from './Action';
import { TimedAction } from './TimedAction';

/** Skews to the given angles in degrees. */
export const skewTo = (seconds: number, skewX: number, skewY: number): Action =>
  new TimedAction<Point>(
    seconds,
    (fraction, node, from) => {
      node.skewX = between(from.x, skewX, fraction);
      node.skewY = between(from.y, skewY, fraction);
    },
    (node) => ({ x: node.skewX, y: node.skewY }),
  );
