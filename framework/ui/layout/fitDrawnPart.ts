import type { Node, Point, Size } from '../../../engine';

/**
 * Puts a picture or a figure into the middle of a box, as large as fits. What is empty around it counts for nothing:
 * small things have wide margins, so that a finger finds them.
 */
export function fitDrawnPart(
  picture: Node,
  { x, y, width, height, maxScale }: Point & Size & { maxScale: number },
): void {
  // Measured downwards from the lower edge of the node.
  const drawn = picture.view.getLocalBounds();
  const scale = Math.min(width / drawn.width, height / drawn.height, maxScale);
  const dx = drawn.x + drawn.width / 2 - picture.width / 2;
  const dy = drawn.y + drawn.height / 2 + picture.height / 2;
  picture.setScale(scale);
  picture.setPosition(x - scale * dx, y + scale * dy);
}
