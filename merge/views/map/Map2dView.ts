import { Node, type Point, type Rect } from '../../../engine';
import type { ScrollView } from '../../../framework/ui/scroll/ScrollView';
import type { Cell } from '../../model/Cell';
import { MultiCell } from '../../model/components/MultiCell';
import { Highlight } from '../../model/Highlight';
import type { IsoRect } from '../../model/isoRect';
import type { Map2d } from '../../model/Map2d';
import { LAYER_WATER } from '../../model/mapLayers';
import { Unit } from '../../model/Unit';
import { FogTile } from '../../progression/fog/FogTile';
import type { MergeScene } from '../scene/MergeScene';
import { isoToScreen, screenToIso } from './isoToScreen';
import type { Map2dCellView } from './Map2dCellView';
import { Map2dDecorators } from './Map2dDecorators';
import { isSame, Map2dLayersView } from './Map2dLayersView';
import { MapTouches } from './MapTouches';
import { mapStyle } from './mapStyle';
import { objectViews } from './objectViews';
import { playMergeBonus } from './playMergeBonus';
import { SeaView } from './SeaView';
import { ViewReader } from './ViewReader';

/** The way from a cell to those in front of it, as far as large units reach. */
const IN_FRONT: readonly Cell[] = [0, 1, 2].flatMap((left) => [0, 1, 2].map((right) => ({ x: -left, y: right })));

/**
 * Draws the island. Land, units and fog are children of their cells; free-moving nodes are children of `animations`,
 * above all cells. Cell (x + 1, y) lies half a cell to the right and up, (x, y + 1) half a cell to the right and down.
 */
export class Map2dView extends Node {
  static readonly ScreenToIso = screenToIso;
  static readonly IsoToScreen = isoToScreen;

  /** Set by the scene that owns the map. */
  scene!: MergeScene;
  scroll!: ScrollView;
  /** Layer above all cells, in the map's coordinates. */
  readonly animations = new Node();
  readonly decorators: Map2dDecorators;
  private readonly origin: Point;
  private readonly layersViews: Map2dLayersView;
  private readonly touches: MapTouches;
  private readonly sea: SeaView;
  private isComplete = false;

  constructor(readonly map2d: Map2d) {
    super();
    this.animations.movesAsOne = true;
    map2d.onDiscoverView = () => this;
    this.origin = this.cutToVisibleBox();
    this.decorators = new Map2dDecorators(map2d);
    this.layersViews = new Map2dLayersView(this, this.screenRectToIso(this.getWideRect()));
    this.sea = new SeaView(this);
    this.addLayer(this.sea, -1);
    this.addLayer(this.layersViews, 0);
    this.addLayer(this.animations, 1);
    this.createObjects();
    this.decorators.createViews(this);
    map2d.onAdd = this.createListener((layer, x, y, value) => this.add(layer, x, y, value));
    map2d.onAnimationsAdd = this.createListener((value) => this.createView(value, this.animations));
    this.touches = new MapTouches(this);
    this.setScreenRect(this.getWideRect());
    this.isComplete = true;
    map2d.on('showMergeBonus', (units) => playMergeBonus(this, units), this);
    map2d.on('stop', () => this.stop(), this);
  }

  /** Blocked after construction: new nodes belong into a cell or into `animations`. */
  override addChild(node: Node, zOrder?: number): void {
    if (this.isComplete) throw new Error('Map2d.addChild is blocked after creations - map has many cell children');
    super.addChild(node, zOrder);
  }

  // Cells and places

  /** Returns the middle of a cell in the map's coordinates. */
  alignInIsometricGrid(x: number, y: number): Point {
    const place = isoToScreen({ x, y });
    return { x: this.origin.x + place.x, y: this.origin.y + place.y };
  }

  /** Returns the cell at a point. It may lie outside the map. */
  getCellByCoordinates({ x, y }: Point): Cell {
    const cell = screenToIso({ x: x - this.origin.x, y: y - this.origin.y });
    return { x: Math.round(cell.x), y: Math.round(cell.y) };
  }

  screenRectToIso(rect: Rect): IsoRect {
    const { width, height } = mapStyle.cell;
    const corner = this.getCellByCoordinates(rect);
    return { ...corner, width: Math.round(rect.width / width), height: Math.round(rect.height / height) };
  }

  /** Returns the node of a cell in one layer. */
  getCell(layer: number, x: number, y: number): Map2dCellView | undefined {
    return this.layersViews.getCell(layer, x, y);
  }

  /** Returns the place where a unit stands, or will stand after its animation: the middle of all its cells. */
  getStandingPlace(source: Unit | Cell): Point {
    const place = this.alignInIsometricGrid(source.x, source.y);
    const center = source instanceof Unit && source.findComponent(MultiCell)?.getCenter(mapStyle.cell);
    return center ? { x: place.x + center.x, y: place.y + center.y } : place;
  }

  /** Returns the middle of the unit on a cell; without a unit, the middle of the cell. */
  getUnitCenterPos(x: number, y: number): Point {
    const view = this.map2d.getUnit(x, y)?.onGetView() as Node | undefined;
    if (!view?.parent) return this.alignInIsometricGrid(x, y);
    return this.animations.convertToNodeSpace(view.parent.convertToWorldSpace(view.getCenterPos()));
  }

  /** True when the image of a unit in front covers the middle of the one on a cell. */
  isHidden({ x, y }: Cell): boolean {
    const { map2d } = this;
    const own = map2d.getUnitWithHead(x, y);
    const location = this.animations.convertToWorldSpace(this.getUnitCenterPos(x, y));
    return IN_FRONT.some((side) => {
      const unit = map2d.getUnitWithHead(x + side.x, y + side.y);
      return unit !== own && !!(unit?.onGetView() as Node | undefined)?.hasTouch({ location });
    });
  }

  /** Called by the scroll view after each move. */
  setVisibleRect(rect: Rect): void {
    this.sea.setVisibleRect(rect);
    this.setScreenRect(rect);
  }

  private setScreenRect(rect: Rect): void {
    const { map2d } = this;
    const isoRect = this.screenRectToIso(rect);
    const hasMoved = !isSame(isoRect, map2d.screenRect);
    map2d.setScreenRect(
      isoRect,
      this.getCellByCoordinates({ x: rect.x + rect.width / 2, y: rect.y + rect.height / 2 }),
    );
    if (hasMoved) this.layersViews.setVisibleIsoRect(isoRect);
  }

  // Touches

  toggleControls(isEnabled: boolean): void {
    this.touches.toggle(isEnabled);
  }

  stop(): void {
    this.touches.stop();
  }

  // Objects

  /** True when a cell of this layer has anything to draw, and so needs a node. */
  hasView(layer: number, x: number, y: number): boolean {
    const { map2d } = this;
    map2d.setPointer(x, y);
    const value: unknown = map2d.layers[layer as 0]![y]?.[x];
    if (value instanceof Unit) return this.isShown(value);
    if (value instanceof FogTile || value instanceof Highlight) return true;
    return (value !== undefined && ViewReader.hasView(value, map2d)) || this.decorators.hasView(layer, x, y);
  }

  /** Creates the nodes of a map object. Land tiles are read at the map's pointer. */
  createView(value: unknown, parent: Node): void {
    for (const view of this.listViews(value)) parent.addChild(view);
  }

  private listViews(value: unknown): Node[] {
    if (value instanceof Unit) return this.isShown(value) ? [objectViews.unit(value)] : [];
    if (value instanceof FogTile) return [objectViews.fogTile(value)];
    if (value instanceof Highlight) return [objectViews.highlight(value)];
    return value === undefined ? [] : ViewReader.parse(value, this.map2d);
  }

  private isShown(unit: Unit): boolean {
    return !unit.isMultiCellBody() && !this.map2d.getFog(unit.x, unit.y);
  }

  private add(layer: number, x: number, y: number, value: unknown): void {
    const cell = this.getCell(layer, x, y);
    if (!cell) throw new Error(`Map2dView: no cell ${x}, ${y} in layer ${layer} for ${describe(value)}`);
    this.map2d.setPointer(x, y);
    this.createView(value, cell);
  }

  private createObjects(): void {
    const { map2d } = this;
    map2d.layers.forEach((rows, layer) => {
      if (layer === LAYER_WATER) return;
      for (let y = 0; y < map2d.height; y++) {
        for (let x = 0; x < map2d.width; x++) {
          const value = rows[y]?.[x];
          if (value !== undefined && this.getCell(layer, x, y)) this.add(layer, x, y, value);
        }
      }
    });
  }

  // Size

  /** Crops the diamond-shaped map to the part that players may see. Returns the position of cell (0, 0). */
  private cutToVisibleBox(): Point {
    const { width: columns, height: rows, visibleBox } = this.map2d;
    const { cell } = mapStyle;
    const fullWidth = ((columns + rows) * cell.width) / 2;
    const fullHeight = ((columns + rows) * cell.height) / 2;
    const cutLeft = fullWidth * (visibleBox.cutLeft ?? 0);
    const cutRight = fullWidth * (visibleBox.cutRight ?? 0);
    const cutTop = (fullHeight * (1 - visibleBox.height)) / 2;
    this.setContentSize(fullWidth - cutLeft - cutRight, fullHeight - 2 * cutTop);
    this.setAnchorPoint(0.5, 0.5);
    return { x: cell.width / 2 - cutLeft, y: (rows * cell.height) / 2 - cutTop };
  }

  private addLayer(layer: Node, zOrder: number): void {
    layer.setContentSize(this.width, this.height);
    layer.setAnchorPoint(0.5, 0.5);
    layer.setPosition(this.width / 2, this.height / 2);
    this.addChild(layer, zOrder);
  }

  /** Twice the size of the map: until the scroll view reports the visible area, all cells count as visible. */
  private getWideRect(): Rect {
    const { width, height } = this;
    return { x: -width / 2, y: -height / 2, width: 2 * width, height: 2 * height };
  }
}

function describe(value: unknown): string {
  if (!(value instanceof Unit || value instanceof FogTile)) return String(value);
  const { x, y } = value;
  const kind = value instanceof Unit ? { type: value.getKey() } : { fogBlockId: value.fogBlock?.id };
  return JSON.stringify({ x, y, ...kind });
}
