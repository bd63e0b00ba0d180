/*
 * Ends hovering on a node; calling it again, or without hover, does nothing.
 */
import type { Node } from '../../../engine';
import type { PointerTarget } from './PointerTarget';

export function removeHover(node: Node): void {
  const target: PointerTarget = node;
  target.hoverListener?.remove();
  target.hoverListener = undefined;
}
