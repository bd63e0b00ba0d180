import type { Action } from './Action';
import { between, TimedAction } from './TimedAction';

/** Turns to an angle (degrees, clockwise) by the shorter way round. */
export function rotateTo(seconds: number, degrees: number): Action {
  let from = 0;
  return new TimedAction(
    seconds,
    (share, node) => {
      node.rotation = between(from, degrees, share);
    },
    ({ rotation }) => {
      const whole = Math.round((degrees - rotation) / 360);
      from = rotation + whole * 360;
    },
  );
}
