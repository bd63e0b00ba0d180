import { between } from '../math';
import type { Action } from './Action';
import { TimedAction } from './TimedAction';

/** Rotates to an angle in degrees, clockwise, in the shorter direction. */
export const rotateTo = (seconds: number, degrees: number): Action =>
  new TimedAction<number>(
    seconds,
    (fraction, node, from) => {
      node.rotation = between(from, degrees, fraction);
    },
    ({ rotation }) => rotation + Math.round((degrees - rotation) / 360) * 360,
  );
