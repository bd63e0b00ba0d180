import type { Action } from './Action';
import { between, TimedAction } from './TimedAction';

/** Moves in a straight line to a place in the parent's space. */
export function moveTo(seconds: number, x: number, y: number): Action {
  let fromX = 0;
  let fromY = 0;
  return new TimedAction(seconds, {
    start(node) {
      fromX = node.x;
      fromY = node.y;
    },
    update(share, node) {
      node.setPosition(between(fromX, x, share), between(fromY, y, share));
    },
  });
}
