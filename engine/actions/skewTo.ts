import type { Action } from './Action';
import { between, TimedAction } from './TimedAction';

/** Leans over to the given angles (degrees). */
export function skewTo(seconds: number, skewX: number, skewY: number): Action {
  let fromX = 0;
  let fromY = 0;
  return new TimedAction(
    seconds,
    (share, node) => {
      node.skewX = between(fromX, skewX, share);
      node.skewY = between(fromY, skewY, share);
    },
    (node) => {
      fromX = node.skewX;
      fromY = node.skewY;
    },
  );
}
