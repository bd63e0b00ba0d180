import { director, Node } from '../../../engine';
import type { IsoRect } from '../../model/isoRect';
import { LAYER_BORDERS, LAYER_FOG, LAYER_GROUND, LAYER_UNITS, LAYER_WATER } from '../../model/mapLayers';
import { isoRectMove } from './isoRectMove';
import type { Map2dCellView } from './Map2dCellView';
import { Map2dLayerView } from './Map2dLayerView';
import type { Map2dView } from './Map2dView';

/** In drawing order. Fog and units share a layer, because they cover each other by position. */
const LAYERS = [[LAYER_WATER], [LAYER_BORDERS], [LAYER_GROUND], [LAYER_UNITS, LAYER_FOG]];

/**
 * Extra cells shown on each side. The renderer rebuilds its draw list whenever cells appear or disappear: the reserve
 * makes that happen every few cells instead of at each.
 */
const RESERVE = 2;

/** All cells of the island. Cells far from the screen are hidden; this is updated at most once a frame. */
export class Map2dLayersView extends Node {
  private readonly layersViews: Map2dLayerView[];
  private waitingRect?: IsoRect;

  constructor(
    mapView: Map2dView,
    private visibleRect: IsoRect,
  ) {
    super();
    this.layersViews = LAYERS.map((layers) => new Map2dLayerView(mapView, layers, visibleRect));
    for (const view of this.layersViews) this.addChild(view);
    this.registerCleanupCallback(director.onAfterUpdate(() => this.afterUpdate()));
  }

  getCell(layer: number, x: number, y: number): Map2dCellView | undefined {
    return this.layersViews[Math.min(layer, LAYER_UNITS)]?.getCell(layer, x, y);
  }

  /** Units and decorations are larger than their cells, most of all upwards: cells around the screen are shown too. */
  setVisibleIsoRect(rect: IsoRect): void {
    const needed = isoRectMove(rect, -1, 3, 3, 4);
    const isEnough = contains(this.visibleRect, needed) && this.visibleRect.width <= needed.width + 4 * RESERVE;
    this.waitingRect = isEnough ? undefined : isoRectMove(needed, -RESERVE, RESERVE, 2 * RESERVE, 2 * RESERVE);
  }

  private afterUpdate(): void {
    const { waitingRect } = this;
    if (!waitingRect) return;
    this.waitingRect = undefined;
    this.visibleRect = waitingRect;
    for (const view of this.layersViews) view.setVisibleIsoRect(waitingRect);
  }
}

function contains(outer: IsoRect, inner: IsoRect): boolean {
  const right = (inner.x - outer.x + inner.y - outer.y) / 2;
  const up = (inner.x - outer.x - inner.y + outer.y) / 2;
  return right >= 0 && up >= 0 && right + inner.width <= outer.width && up + inner.height <= outer.height;
}

export const isSame = (a: IsoRect, b?: IsoRect): boolean =>
  a.x === b?.x && a.y === b.y && a.width === b.width && a.height === b.height;
