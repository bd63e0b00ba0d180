import { Node } from '../../../engine';
import type { Map2dCellView } from './Map2dCellView';

/**
 * Holds the cells of a layer, from back to front, in a binary tree. A branch without visible cells is invisible itself,
 * so the renderer skips it at its root.
 */
export class Map2dCellTree extends Node {
  /** Most cells of one branch. */
  static readonly THRESHOLD = 8;
  /** True when the visibility of a cell below has changed. */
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

  /** Updates the visibility of the branches with changes. */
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
