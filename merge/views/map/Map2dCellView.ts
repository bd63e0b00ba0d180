import { Node } from '../../../engine';
import type { Cell } from '../../model/Cell';
import type { Map2dCellTree } from './Map2dCellTree';
import type { Map2dView } from './Map2dView';

/**
 * Implemented by nodes that keep companions outside their cell, such as a panel floating above a unit. These must hide
 * and show with the cell.
 */
export interface SeesCell {
  onCellSetVisible(visible: boolean): void;
}

/** Holds the nodes of one layer on one cell. Its position is the middle of the cell. */
export class Map2dCellView extends Node {
  constructor(
    readonly mapView: Map2dView,
    readonly cell: Cell,
    readonly layerId: number,
  ) {
    super();
    const { x, y } = mapView.alignInIsometricGrid(cell.x, cell.y);
    this.setPosition(Math.round(x), Math.round(y));
  }

  setVisible(visible: boolean): void {
    if (visible === this.visible) return;
    this.visible = visible;
    (this.parent as Map2dCellTree).setVisibleDirty();
    notifyAll(this, visible);
  }
}

function notifyAll(node: Node & Partial<SeesCell>, visible: boolean): void {
  node.onCellSetVisible?.(visible);
  for (const child of node.children) notifyAll(child, visible);
}
