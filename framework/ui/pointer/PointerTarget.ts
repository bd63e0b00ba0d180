import type { Node } from '../../../engine';

/** What a node may have for the pointer: hooks that are called, and the state that decides its scale. */
export interface PointerTarget extends Node {
  /** A click listener has taken a touch, and that touch has ended. */
  onTouchBegan?(): void;
  onTouchEnded?(): void;
  onMouseOver?(): void;
  onMouseOut?(): void;
  isTouchBegan?: boolean;
  mouseOver?: boolean;
  selected?: boolean;
  selectedScale?: number;
  applyInteractiveScale?(): void;
  hoverListener?: { remove(): void };
  settings?: { hint?: string };
  showHint?(): void;
  hideHint?(): void;
}
