import { forMode, type Node } from '../../../engine';
import { device } from '../../../framework/core/platform/device';
import { quarvel } from '../../../framework/quarvel';
import type { ScrollView } from '../../../framework/ui/scroll/ScrollView';
import type { Cell } from '../../model/Cell';
import { MakesOrder } from '../../model/components/MakesOrder';
import type { CenterOptions } from '../../model/Map2d';
import { LAYER_UNITS } from '../../model/mapLayers';
import type { Map2dView } from '../map/Map2dView';
import { mapStyle } from '../map/mapStyle';

/** Initial zoom, until the player has chosen one. */
const FIRST_ZOOM = { phone: 1.85, desktop: 1.2 };
/** Default duration of a scroll, in seconds. */
const SCROLL_TO_DURATION = 1;

/** Fraction of the screen that cells shown together may fill. */
const FILLED = 0.8;
/** The camera doesn't zoom out farther than this to keep the player's only hero in view. */
const COMPANY_ZOOM = 1;
/** How far from the middle of the screen an opened panel may reach, as fractions of half the screen. */
const PANEL_BOX = { side: 0.74, top: 0.78, bottom: 0.94 };
/** On an upright screen the side bar takes more of the width, and the counters stand in two rows. */
const UPRIGHT_PANEL_BOX = { ...PANEL_BOX, side: 0.6, top: 0.66 };
/** Fraction of the width that the side bar takes on the left. */
const SIDE_BAR = 0.15;

export interface ZoomOptions {
  zoom: number;
  /** `in` never zooms out, `out` never zooms in. */
  direction?: 'in' | 'out';
  duration?: number;
}

/** Scrolls and zooms the island for the game: to a cell, to an opened panel, to several cells at once. */
export class MapCamera {
  constructor(
    private readonly map: Map2dView,
    private readonly scroll: ScrollView,
    /** The player's zoom of the last visit. */
    private readonly savedZoom?: number,
  ) {}

  getBasicZoom(): number {
    const firstZoom = device.isMobile ? FIRST_ZOOM.phone : FIRST_ZOOM.desktop;
    return this.scroll.zoomHandler!.normalizeZoom(this.savedZoom ?? firstZoom);
  }

  /** Returns the current zoom; during a zoom animation, its final value. */
  getZoom(): number {
    return this.scroll.zoomHandler!.getFinalZoom();
  }

  /** Centers a cell at once. */
  lookAt({ x, y }: Cell): void {
    this.scroll.scrollTo(this.map.alignInIsometricGrid(x, y));
  }

  /** Scrolls a cell near the middle of the screen, once all windows are closed. */
  centerTo(x: number, y: number, options: CenterOptions = {}): void {
    quarvel.windows.whenAllClosed(() => this.scrollTo(x, y, options));
  }

  /** Brings several cells into view together, zooming out if necessary, and the player's only hero if it fits too. */
  showCells(cells: readonly Cell[], options: CenterOptions = {}): void {
    const alone = this.frameCells(cells);
    const withHero = this.frameCells([...cells, ...this.findOnlyHero()]);
    const { zoom, middle, width } = withHero.zoom >= Math.min(COMPANY_ZOOM, alone.zoom) ? withHero : alone;
    this.zoomTo({ zoom, direction: 'out', duration: SCROLL_TO_DURATION });
    // How far the middle of the cells may lie from the middle of the screen.
    const room = FILLED - (zoom * width) / this.scroll.width;
    const visibleBox = { ...options.visibleBox, left: Math.max(0, room - SIDE_BAR), right: room };
    this.centerTo(middle.x, middle.y, { ...options, visibleBox });
  }

  /** Returns the zoom at which all these cells fit on the screen, and the middle and width of their area. */
  private frameCells(cells: readonly Cell[]): { zoom: number; middle: Cell; width: number } {
    const places = cells.map(({ x, y }) => this.map.alignInIsometricGrid(x, y));
    const left = Math.min(...places.map(({ x }) => x));
    const right = Math.max(...places.map(({ x }) => x));
    const bottom = Math.min(...places.map(({ y }) => y));
    const top = Math.max(...places.map(({ y }) => y));
    const width = right - left + mapStyle.cell.width;
    const height = top - bottom + mapStyle.cell.height;
    const { scroll } = this;
    return {
      zoom: Math.min(this.getZoom(), (FILLED * scroll.width) / width, (FILLED * scroll.height) / height),
      middle: this.map.getCellByCoordinates({ x: (left + right) / 2, y: (bottom + top) / 2 }),
      width,
    };
  }

  /** Returns the hero while there is only one: beginners need it for every order. */
  private findOnlyHero(): Cell[] {
    const heroes = this.map.map2d.listAvailableUnits().filter((unit) => unit.findComponent(MakesOrder));
    return heroes.length === 1 ? heroes : [];
  }

  /** Like `centerTo`, but also while a window is open. */
  scrollTo(x: number, y: number, { silent, duration, layer, visibleBox, callback }: CenterOptions): void {
    const seconds = silent ? 0 : (duration ?? SCROLL_TO_DURATION);
    const cell = this.map.getCell(layer ?? LAYER_UNITS, x, y);
    if (!cell) {
      // The sea has no cell nodes, but can lie in the middle between cells to show.
      this.scroll.scrollTo(this.map.alignInIsometricGrid(x, y), seconds, { callback });
      return;
    }
    const box = { left: 0.1, right: 0.1, top: 0.1, bottom: 0.1, ...visibleBox };
    this.scroll.scrollToMakeNodeVisible(cell, seconds, { visibleBox: box, callback });
  }

  /** Scrolls just far enough to show a whole panel between the controls at the edges. */
  makeNodeVisible(node: Node): void {
    const { scroll } = this;
    const { side, ...box } = forMode([UPRIGHT_PANEL_BOX, PANEL_BOX, PANEL_BOX]);
    // A panel wider than this box gets centered.
    const reach = Math.max(side, (node.width * scroll.zoom) / scroll.width);
    scroll.scrollToMakeNodeVisible(node, SCROLL_TO_DURATION, { visibleBox: { ...box, left: reach, right: reach } });
  }

  zoomTo({ zoom, direction, duration }: ZoomOptions): void {
    const way = zoom - this.getZoom();
    if ((direction === 'in' && way < 0) || (direction === 'out' && way > 0)) return;
    this.scroll.zoomTo(zoom, duration ?? 0.35 + 0.35 * way);
  }
}
