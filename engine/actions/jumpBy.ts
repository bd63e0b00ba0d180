import type { Point } from '../geometry';
import type { Action } from './Action';
import { shift } from './shift';

export interface Jump extends Point {
  height: number;
  /** Number of jumps on the way; 1 by default. */
  count?: number;
}

/** Returns the height above the straight way. */
export function heightAt(fraction: number, { height, count = 1 }: Jump): number {
  const part = (fraction * count) % 1;
  return height * 4 * part * (1 - part);
}

/** Jumps by an offset. */
export const jumpBy = (seconds: number, jump: Jump): Action =>
  shift(seconds, (fraction, offset) => {
    offset.x = jump.x * fraction;
    offset.y = jump.y * fraction + heightAt(fraction, jump);
  });
