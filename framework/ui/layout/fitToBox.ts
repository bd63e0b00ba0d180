import type { Node, Size } from '../../../engine';

/** Scales a node so that it fits into a box; it grows only as far as `maxScale` allows. */
export function fitToBox(node: Node, { width, height, maxScale = 1 }: Size & { maxScale?: number }): void {
  node.setScale(Math.min(width / node.width, height / node.height, maxScale));
}
