import { between } from '../math';
import type { Action } from './Action';
import { TimedAction } from './TimedAction';

/** Rotates to an angle in degrees, clockwise, in the shorter direction. */
export const rotateTo = (seconds: number, degrees: number): Action =>
  new TimedAction<number>(
    seconds,
    (share, node, from) => {
      node.rotation = between(from, degrees, share);
    },
    ({ rotation }) => rotation + Math.round((degrees - rotation) / 360) * 360,
  );
