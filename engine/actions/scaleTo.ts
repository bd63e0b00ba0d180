import type { Action } from './Action';
import { between, TimedAction } from './TimedAction';

/** Grows or shrinks to a scale, alike on both axes unless two are given. */
export function scaleTo(seconds: number, scaleX: number, scaleY = scaleX): Action {
  let fromX = 1;
  let fromY = 1;
  return new TimedAction(
    seconds,
    (share, node) => node.setScale(between(fromX, scaleX, share), between(fromY, scaleY, share)),
    (node) => {
      fromX = node.scaleX;
      fromY = node.scaleY;
    },
  );
}
