import type { Point } from '../geometry';
import type { Node } from '../nodes/Node';
import type { Action } from './Action';
import { TimedAction } from './TimedAction';

/** Moves a node from where it stands at the start. */
export function travel(seconds: number, move: (from: Point, share: number, node: Node) => void): Action {
  let from: Point = { x: 0, y: 0 };
  return new TimedAction(
    seconds,
    (share, node) => move(from, share, node),
    (node) => {
      from = node.getPosition();
    },
  );
}
