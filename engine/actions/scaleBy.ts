import type { Action } from './Action';
import { between, TimedAction } from './TimedAction';

/** Grows or shrinks by a factor. */
export function scaleBy(seconds: number, factorX: number, factorY = factorX): Action {
  let fromX = 1;
  let fromY = 1;
  return new TimedAction(
    seconds,
    (share, node) => node.setScale(fromX * between(1, factorX, share), fromY * between(1, factorY, share)),
    (node) => {
      fromX = node.scaleX;
      fromY = node.scaleY;
    },
  );
}
