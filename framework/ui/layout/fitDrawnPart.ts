import type { Node, Point, Size } from '../../../engine';

/**
 * Centres a node in a box at the largest scale that fits. Transparent margins are ignored: small things have wide ones,
 * so that they are easy to touch.
 */
export function fitDrawnPart(
  image: Node,
  { x, y, width, height, maxScale }: Point & Size & { maxScale: number },
): void {
  // Measured downwards from the node's lower edge.
  const drawn = image.view.getLocalBounds();
  const scale = Math.min(width / drawn.width, height / drawn.height, maxScale);
  const dx = drawn.x + drawn.width / 2 - image.width / 2;
  const dy = drawn.y + drawn.height / 2 + image.height / 2;
  image.setScale(scale);
  image.setPosition(x - scale * dx, y + scale * dy);
}
