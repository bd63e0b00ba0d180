import { type Action, backOut, ease, moveTo, type Node } from '../../../../engine';

/** Moves a node below the screen, and returns the action that moves it back up to its position. */
export function riseToPlace(node: Node): Action {
  const { x, y } = node.getPosition();
  node.setPosition(x, -node.height / 2);
  return ease(moveTo(0.5, x, y), backOut);
}
