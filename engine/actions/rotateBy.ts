import type { Action } from './Action';
import { TimedAction } from './TimedAction';

/** Turns by an angle (degrees, clockwise), also more than once round. */
export function rotateBy(seconds: number, degrees: number): Action {
  let from = 0;
  return new TimedAction(
    seconds,
    (share, node) => {
      node.rotation = from + degrees * share;
    },
    (node) => {
      from = node.rotation;
    },
  );
}
