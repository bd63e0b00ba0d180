import type { Action } from './Action';
import { TimedAction } from './TimedAction';

/** Turns by an angle (degrees, clockwise), also more than once round. */
export const rotateBy = (seconds: number, degrees: number): Action =>
  new TimedAction<number>(
    seconds,
    (share, node, from) => {
      node.rotation = from + degrees * share;
    },
    (node) => node.rotation,
  );
