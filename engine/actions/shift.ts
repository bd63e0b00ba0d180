import type { Point } from '../geometry';
import type { Action } from './Action';
import { TimedAction } from './TimedAction';

/**
 * Moves relative to where the node stands. What else moves the node meanwhile adds up,
 * so it can jump and be pushed at the same time.
 */
export function shift(seconds: number, offsetAt: (share: number, offset: Point) => void): Action {
  const from = { x: 0, y: 0 };
  const last = { x: 0, y: 0 };
  const offset = { x: 0, y: 0 };
  return new TimedAction(seconds, {
    start(node) {
      from.x = last.x = node.x;
      from.y = last.y = node.y;
    },
    update(share, node) {
      from.x += node.x - last.x;
      from.y += node.y - last.y;
      offsetAt(share, offset);
      last.x = from.x + offset.x;
      last.y = from.y + offset.y;
      node.setPosition(last.x, last.y);
    },
  });
}
