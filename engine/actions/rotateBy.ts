import type { Action } from './Action';
import { TimedAction } from './TimedAction';

/** Rotates by an angle in degrees, clockwise. It can exceed a full turn. */
export const rotateBy = (seconds: number, degrees: number): Action =>
  new TimedAction<number>(
    seconds,
    (fraction, node, from) => {
      node.rotation = from + degrees * fraction;
    },
    (node) => node.rotation,
  );
