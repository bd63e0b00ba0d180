import type { Node, Size } from '../../../engine';

/** Scales a node to fit a box, at most to `maxScale`. */
export function fitToBox(node: Node, { width, height, maxScale = 1 }: Size & { maxScale?: number }): void {
  node.setScale(Math.min(width / node.width, height / node.height, maxScale));
}
