import type { Node, Point } from '../../../engine';

/** Optional members of a node for pointer events: callbacks, and the state that determines its scale. */
export interface PointerTarget extends Node {
  /** Called when a click listener claims a touch, and when that touch ends. */
  onTouchBegan?(): void;
  onTouchEnded?(): void;
  onMouseOver?(): void;
  onMouseOut?(): void;
  isTouchBegan?: boolean;
  mouseOver?: boolean;
  selected?: boolean;
  selectedScale?: number;
  /** The node's own scale while its state changes it. */
  restScale?: Point;
  applyInteractiveScale?(): void;
  hoverListener?: { remove(): void };
  settings?: { hint?: string };
  showHint?(): void;
  hideHint?(): void;
}
