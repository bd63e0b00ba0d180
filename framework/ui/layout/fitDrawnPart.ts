import { type Node, type Point, type Size, Sprite } from '../../../engine';

/**
 * Puts a picture into the middle of a box, as large as fits. Empty margins count for nothing: small things have wide
 * ones, so that a finger finds them.
 */
export function fitDrawnPart(
  picture: Node,
  { x, y, width, height, maxScale = 1 }: Point & Size & { maxScale?: number },
): void {
  const trim = picture instanceof Sprite && picture.getSpriteFrame().texture.trim;
  const drawn = trim || { x: 0, y: 0, width: picture.width, height: picture.height };
  const scale = Math.min(width / drawn.width, height / drawn.height, maxScale);
  const dx = drawn.x + (drawn.width - picture.width) / 2;
  const dy = drawn.y + (drawn.height - picture.height) / 2;
  picture.setScale(scale);
  picture.setPosition(x - scale * dx, y + scale * dy);
}
