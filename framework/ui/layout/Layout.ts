import { Node, type Size } from '../../../engine';
import { arrangeWithMargins, type RowOptions } from './arrangeWithMargins';
import { createBox } from './createBox';
import { wrap } from './wrap';
import { type Padding, wrapWithPadding } from './wrapWithPadding';

export interface LayoutOptions extends RowOptions {
  padding?: Padding;
  /** Gives every node a box of this size. */
  each?: { size: Size };
}

/** A row or column with the size of its contents. Call `reshape` after a node has changed its size. */
export class Layout extends Node {
  /** Nodes in layout order. The order of `children` is the drawing order. */
  private row: Node[] = [];
  /** Places of the nodes across the row before the first arrangement, so that a further one has the same result. */
  private readonly offsets = new WeakMap<Node, number>();

  constructor(
    nodes: readonly (Node | null | undefined | false)[],
    readonly layoutOptions: LayoutOptions = {},
  ) {
    super();
    const { each } = layoutOptions;
    for (const node of nodes) if (node) this.addChild(each ? createBox(each.size, node) : node);
    this.reshape();
  }

  override addChild(node: Node, zOrder?: number): void {
    super.addChild(node, zOrder);
    this.row = [...this.row.filter((other) => other.parent === this && other !== node), node];
  }

  reshape(): this {
    const { padding } = this.layoutOptions;
    this.row = this.row.filter((node) => node.parent === this);
    this.restoreOffsets();
    arrangeWithMargins(this.row, this.layoutOptions);
    wrap(this, { byBoxes: true });
    if (padding) wrapWithPadding(this, padding, { inPlace: true });
    return this;
  }

  private restoreOffsets(): void {
    const { offsets, layoutOptions } = this;
    const axis = layoutOptions.direction ? 'x' : 'y';
    for (const node of this.row) {
      const offset = offsets.get(node);
      if (offset === undefined) offsets.set(node, node[axis]);
      else node[axis] = offset;
    }
  }
}
