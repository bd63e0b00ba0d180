import type { Node } from '../../../engine';

/** A node with reactions of its own to the debug tools. A click on any part of it selects the whole node. */
export interface DebugNode extends Node {
  /** Way that the arrow keys have moved the node, or its anchor, since the start. */
  debugBorderDx?: number;
  debugBorderDy?: number;
  /** Called when another node is selected. */
  unselect?(): void;
  onArrowPressed?(key: string): void;
  onChangeScale?(step: number): void;
  /** Replaces the removal by the Delete key. */
  onDeletePressed?(): void;
  /** Called for a click while "c" is held. */
  onCopyPressed?(): void;
}
