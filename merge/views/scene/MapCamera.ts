import { forMode, type Node } from '../../../engine';
import { device } from '../../../framework/core/platform/device';
import { quarvel } from '../../../framework/quarvel';
import type { ScrollView } from '../../../framework/ui/scroll/ScrollView';
import type { Cell } from '../../model/Cell';
import type { CenterOptions } from '../../model/Map2d';
import { LAYER_UNITS } from '../../model/mapLayers';
import type { Map2dView } from '../map/Map2dView';
import { mapStyle } from '../map/mapStyle';

/** The zoom of a player who has none of his own yet. */
const FIRST_ZOOM = { phone: 1.85, desktop: 1.2 };
/** So many cells of the first land stand side by side on the narrowest screen. */
const FIRST_CELLS = 5;
/** Seconds, unless the caller says otherwise. */
const SCROLL_TO_DURATION = 1;

/** How much of the screen may be filled by things that are shown together. */
const FILLED = 0.8;
/** How far from the middle a panel may reach. */
const PANEL_BOX = { side: 0.74, top: 0.78, bottom: 0.94 };
/** On an upright screen the side bar takes more of the width, and the counters stand in two rows. */
const UPRIGHT_PANEL_BOX = { ...PANEL_BOX, side: 0.6, top: 0.66 };
/** So much less on the left, where the icons of the side bar stand. */
const SIDE_BAR = 0.15;

export interface ZoomOptions {
  zoom: number;
  /** Does nothing where the camera would have to go the other way. */
  direction?: 'in' | 'out';
  duration?: number;
}

/** Moves the view over the island for the game: to a cell, to a panel that has just opened, nearer or farther. */
export class MapCamera {
  constructor(
    private readonly map: Map2dView,
    private readonly scroll: ScrollView,
    /** The zoom that the player left the island with. */
    private readonly savedZoom?: number,
  ) {}

  getBasicZoom(): number {
    const zoom = device.isMobile ? FIRST_ZOOM.phone : FIRST_ZOOM.desktop;
    return this.scroll.zoomHandler!.normalizeZoom(
      this.savedZoom ?? Math.min(zoom, this.scroll.width / FIRST_CELLS / mapStyle.cell.width),
    );
  }

  /** What the player has chosen; while the camera comes nearer or goes, where it will end. */
  getZoom(): number {
    return this.scroll.zoomHandler!.getFinalZoom();
  }

  /** Puts a cell right into the middle of the screen, at once. */
  lookAt({ x, y }: Cell): void {
    this.scroll.scrollTo(this.map.alignInIsometricGrid(x, y));
  }

  /** Brings a cell near the middle of the screen, as soon as no window hides the island. */
  centerTo(x: number, y: number, options: CenterOptions = {}): void {
    quarvel.windows.whenAllClosed(() => this.scrollTo(x, y, options));
  }

  /** Shows cells together, from farther away if need be. */
  showCells(cells: readonly Cell[], options: CenterOptions = {}): void {
    const places = cells.map(({ x, y }) => this.map.alignInIsometricGrid(x, y));
    const left = Math.min(...places.map(({ x }) => x));
    const right = Math.max(...places.map(({ x }) => x));
    const bottom = Math.min(...places.map(({ y }) => y));
    const top = Math.max(...places.map(({ y }) => y));
    const width = right - left + mapStyle.cell.width;
    const height = top - bottom + mapStyle.cell.height;
    const { scroll } = this;
    const zoom = Math.min(this.getZoom(), (FILLED * scroll.width) / width, (FILLED * scroll.height) / height);
    this.zoomTo({ zoom, direction: 'out', duration: SCROLL_TO_DURATION });
    const middle = this.map.getCellByCoordinates({ x: (left + right) / 2, y: (bottom + top) / 2 });
    // So far may the middle lie beside that of the screen.
    const room = FILLED - (zoom * width) / scroll.width;
    const visibleBox = { ...options.visibleBox, left: Math.max(0, room - SIDE_BAR), right: room };
    this.centerTo(middle.x, middle.y, { ...options, visibleBox });
  }

  /** Like `centerTo`, whatever is open. */
  scrollTo(x: number, y: number, { silent, duration, layer, visibleBox, callback }: CenterOptions): void {
    const seconds = silent ? 0 : (duration ?? SCROLL_TO_DURATION);
    const cell = this.map.getCell(layer ?? LAYER_UNITS, x, y);
    if (!cell) {
      // Nothing ever stands on the sea, but it may lie in the middle of what is to be seen.
      this.scroll.scrollTo(this.map.alignInIsometricGrid(x, y), seconds, { callback });
      return;
    }
    const box = { left: 0.1, right: 0.1, top: 0.1, bottom: 0.1, ...visibleBox };
    this.scroll.scrollToMakeNodeVisible(cell, seconds, { visibleBox: box, callback });
  }

  /** Scrolls no farther than it takes to see the whole of something between the controls at the edges. */
  makeNodeVisible(node: Node): void {
    const { scroll } = this;
    const { side, ...box } = forMode([UPRIGHT_PANEL_BOX, PANEL_BOX, PANEL_BOX]);
    // What is too wide for that comes to the middle.
    const reach = Math.max(side, (node.width * scroll.zoom) / scroll.width);
    scroll.scrollToMakeNodeVisible(node, SCROLL_TO_DURATION, { visibleBox: { ...box, left: reach, right: reach } });
  }

  zoomTo({ zoom, direction, duration }: ZoomOptions): void {
    const way = zoom - this.getZoom();
    if ((direction === 'in' && way < 0) || (direction === 'out' && way > 0)) return;
    this.scroll.zoomTo(zoom, duration ?? 0.35 + 0.35 * way);
  }
}
