import type { Action } from './Action';
import { shift } from './shift';

/** Moves in a straight line by an offset. */
export const moveBy = (seconds: number, x: number, y: number): Action =>
  shift(seconds, (fraction, offset) => {
    offset.x = x * fraction;
    offset.y = y * fraction;
  });
