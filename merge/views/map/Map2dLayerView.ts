import { Node } from '../../../engine';
import type { IsoRect } from '../../model/isoRect';
import { LAYER_UNITS } from '../../model/mapLayers';
import { isoRectIterate } from './isoRectIterate';
import { Map2dCellTree } from './Map2dCellTree';
import { Map2dCellView } from './Map2dCellView';
import type { Map2dView } from './Map2dView';

/** The cells of one or two map layers, drawn together. Cells higher on the screen are behind lower ones. */
export class Map2dLayerView extends Node {
  private readonly cells: Record<number, (Map2dCellView | undefined)[][]> = {};
  private readonly tree: Map2dCellTree;

  constructor(
    mapView: Map2dView,
    private readonly layerIds: readonly number[],
    private visibleRect: IsoRect,
  ) {
    super();
    // Animated units get a render group of their own, so that their changes don't make the renderer rebuild the land.
    this.movesAsOne = layerIds.includes(LAYER_UNITS);
    const { map2d } = mapView;
    const nodes: Map2dCellView[] = [];
    for (const layer of layerIds) {
      this.cells[layer] = Array.from({ length: map2d.height }, () => new Array(map2d.width));
      for (let y = 0; y < map2d.height; y++) {
        for (let x = 0; x < map2d.width; x++) {
          // Units can move to any ground cell later, so each needs a node.
          if (!(layer === LAYER_UNITS && map2d.isGround(x, y)) && !mapView.hasView(layer, x, y)) continue;
          const node = new Map2dCellView(mapView, { x, y }, layer);
          this.cells[layer]![y]![x] = node;
          nodes.push(node);
        }
      }
    }
    this.tree = new Map2dCellTree(nodes.sort(fromBackToFront));
    this.addChild(this.tree);
  }

  getCell(layer: number, x: number, y: number): Map2dCellView | undefined {
    return this.cells[layer]?.[y]?.[x];
  }

  setVisibleIsoRect(rect: IsoRect): void {
    const old = this.visibleRect;
    this.visibleRect = rect;
    isoRectIterate(old, (x, y) => this.setCellVisible(x, y, false), rect);
    isoRectIterate(rect, (x, y) => this.setCellVisible(x, y, true), old);
    this.tree.visitVisibleDirty();
  }

  private setCellVisible(x: number, y: number, visible: boolean): void {
    for (const layer of this.layerIds) this.getCell(layer, x, y)?.setVisible(visible);
  }
}

/** On the same cell, fog is drawn over the unit. */
const fromBackToFront = (a: Map2dCellView, b: Map2dCellView): number => b.y - a.y || b.x - a.x || a.layerId - b.layerId;
