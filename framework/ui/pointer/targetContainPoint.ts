import type { Node, Point } from '../../../engine';

/** Does a point in the node's own coordinates lie on the node? */
export const targetContainPoint = ({ width, height }: Node, { x, y }: Point): boolean =>
  x >= 0 && y >= 0 && x <= width && y <= height;

/** What has been scrolled out of its scroll view can't be reached. */
export function isInsideScrollView(node: Node, location: Point): boolean {
  const view = node.getCropContainer();
  return !view || targetContainPoint(view, view.convertToNodeSpace(location));
}
