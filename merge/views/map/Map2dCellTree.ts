import { Node } from '../../../engine';
import type { Map2dCellView } from './Map2dCellView';

/**
 * Hangs the cells of a layer, from the back to the front, into a tree that halves at each fork. A branch without a
 * visible cell is invisible itself: the renderer passes it by at its root.
 */
export class Map2dCellTree extends Node {
  /** So many cells hang on one branch. */
  static readonly THRESHOLD = 8;
  /** Cells below have come or gone. */
  private visibleDirty = false;

  constructor(readonly nodes: readonly Map2dCellView[]) {
    super();
    if (nodes.length <= Map2dCellTree.THRESHOLD) {
      for (const node of nodes) this.addChild(node);
      return;
    }
    const half = Math.round(nodes.length / 2);
    this.addChild(new Map2dCellTree(nodes.slice(0, half)));
    this.addChild(new Map2dCellTree(nodes.slice(half)));
  }

  setVisibleDirty(): void {
    for (let tree: Node | undefined = this; tree instanceof Map2dCellTree && !tree.visibleDirty; tree = tree.parent) {
      tree.visibleDirty = true;
    }
  }

  /** Looks again whether there is anything to see, on the branches where something has changed. */
  visitVisibleDirty(): void {
    if (!this.visibleDirty) return;
    this.visibleDirty = false;
    let isVisible = false;
    for (const child of this.children) {
      if (child instanceof Map2dCellTree) child.visitVisibleDirty();
      isVisible ||= child.visible;
    }
    this.visible = isVisible;
  }
}
