import { director, Node } from '../../../engine';
import type { IsoRect } from '../../model/isoRect';
import { LAYER_BORDERS, LAYER_FOG, LAYER_GROUND, LAYER_UNITS, LAYER_WATER } from '../../model/mapLayers';
import { isoRectMove } from './isoRectMove';
import type { Map2dCellView } from './Map2dCellView';
import { Map2dLayerView } from './Map2dLayerView';
import type { Map2dView } from './Map2dView';

/** Drawn one over the other. Fog and units stand among each other. */
const LAYERS = [[LAYER_WATER], [LAYER_BORDERS], [LAYER_GROUND], [LAYER_UNITS, LAYER_FOG]];

/** All cells of the island. Those that the screen doesn't show are hidden, once a frame, however far it has scrolled. */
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

  /** Things reach over their cells, most of all upwards: some cells around the screen are shown too. */
  setVisibleIsoRect(rect: IsoRect): void {
    const grown = isoRectMove(rect, -1, 3, 3, 4);
    this.waitingRect = isSame(grown, this.visibleRect) ? undefined : grown;
  }

  private afterUpdate(): void {
    const { waitingRect } = this;
    if (!waitingRect) return;
    this.waitingRect = undefined;
    this.visibleRect = waitingRect;
    for (const view of this.layersViews) view.setVisibleIsoRect(waitingRect);
  }
}

export const isSame = (a: IsoRect, b?: IsoRect): boolean =>
  a.x === b?.x && a.y === b.y && a.width === b.width && a.height === b.height;
