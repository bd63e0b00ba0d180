import { type Node, roundEven } from '../../../engine';
import { layoutSize } from './arrangeWithMargins';

/**
 * Resizes a node to enclose its children. `byBoxes` uses the scale at rest of pulsing children and the corners of
 * rotated ones.
 */
export function wrap<T extends Node>(node: T, { byBoxes = false } = {}): T {
  const { children } = node;
  if (children.length === 0) return node;
  let left = 0;
  let right = 0;
  let bottom = 0;
  let top = 0;
  for (const child of children) {
    const { width, height } = byBoxes ? child.getBoundingBox() : layoutSize(child);
    const x = child.x - width * child.anchorX;
    const y = child.y - height * child.anchorY;
    left = Math.min(left, x);
    right = Math.max(right, x + width);
    bottom = Math.min(bottom, y);
    top = Math.max(top, y + height);
  }
  node.setContentSize(roundEven(right - left), roundEven(top - bottom));
  for (const child of children) child.setPosition(child.x - left, child.y - bottom);
  node.setAnchorPoint2();
  return node;
}
