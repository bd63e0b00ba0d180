import type { Node, Point } from '../../../engine';

/** True when a point in the node's coordinates is on the node. */
export const targetContainPoint = ({ width, height }: Node, { x, y }: Point): boolean =>
  x >= 0 && y >= 0 && x <= width && y <= height;

/** False when a scroll view clips the location. */
export function isInsideScrollView(node: Node, location: Point): boolean {
  const view = node.getCropContainer();
  return !view || targetContainPoint(view, view.convertToNodeSpace(location));
}
