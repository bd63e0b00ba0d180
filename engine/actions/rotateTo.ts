import type { Action } from './Action';
import { between, TimedAction } from './TimedAction';

/** Turns to an angle (degrees, clockwise) by the shorter way round. */
export function rotateTo(seconds: number, degrees: number): Action {
  let from = 0;
  let to = 0;
  return new TimedAction(seconds, {
    start(node) {
      to = degrees;
      from = node.rotation % 360;
      if (to - from > 180) from += 360;
      if (to - from < -180) from -= 360;
    },
    update(share, node) {
      node.rotation = between(from, to, share);
    },
  });
}
