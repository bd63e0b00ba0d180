import type { Point } from '../geometry';
import type { Action } from './Action';
import { shift } from './shift';
import { TimedAction } from './TimedAction';

export interface Jump extends Point {
  height: number;
  /** How many jumps make the way; one by default. */
  count?: number;
}

const heightAt = (share: number, height: number, count: number) => {
  const part = (share * count) % 1;
  return height * 4 * part * (1 - part);
};

/** Jumps by an offset. */
export const jumpBy = (seconds: number, { x, y, height, count = 1 }: Jump): Action =>
  shift(seconds, (share, offset) => {
    offset.x = x * share;
    offset.y = y * share + heightAt(share, height, count);
  });

/** Jumps to a place in the parent's space. */
export function jumpTo(seconds: number, { x, y, height, count = 1 }: Jump): Action {
  const from = { x: 0, y: 0 };
  return new TimedAction(seconds, {
    start(node) {
      from.x = node.x;
      from.y = node.y;
    },
    update(share, node) {
      const left = 1 - share;
      node.setPosition(from.x * left + x * share, from.y * left + y * share + heightAt(share, height, count));
    },
  });
}
