import { forMode, type Node, type Point } from '../../../engine';
import { device } from '../../../framework/core/platform/device';
import { quarvel } from '../../../framework/quarvel';
import type { ScrollView } from '../../../framework/ui/scroll/ScrollView';
import type { Cell } from '../../model/Cell';
import type { CenterOptions } from '../../model/Map2d';
import type { Map2dView } from '../map/Map2dView';
import type { ViewFinder } from './ViewFinder';

/** Initial zoom, until the player has chosen one. */
const FIRST_ZOOM = { phone: 1.85, desktop: 1.2 };
/** Default duration of a scroll, in seconds. */
const SCROLL_TO_DURATION = 1;

/** Largest number of cells at which the camera shows all units together with the target of a lesson. */
const SMALL_ISLAND = 50;
/** Zoom below which panels on the map would become too small to read. */
const READABLE_ZOOM = 1.3;
/** How far from the middle of the screen an opened panel may reach, as fractions of half the screen. */
const PANEL_BOX = { side: 0.74, top: 0.78, bottom: 0.94 };
/** On an upright screen the side bar takes more of the width, and the counters stand in two rows. */
const UPRIGHT_PANEL_BOX = { ...PANEL_BOX, side: 0.56, top: 0.66 };

export interface ZoomOptions {
  zoom: number;
  /** `in` never zooms out, `out` never zooms in. */
  direction?: 'in' | 'out';
  duration?: number;
}

/**
 * Scrolls and zooms the island for the game: to a cell, to an opened panel, to several cells at once. The places that
 * it shows are clear of the controls.
 */
export class MapCamera {
  constructor(
    private readonly map: Map2dView,
    private readonly scroll: ScrollView,
    readonly finder: ViewFinder,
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

  /** Like `centerTo`, but also while a window is open. */
  scrollTo(x: number, y: number, { silent, duration = SCROLL_TO_DURATION, visibleBox, callback }: CenterOptions): void {
    const places = this.locate([{ x, y }]);
    const options = { zoom: this.getZoom(), visibleBox };
    const { middle } = this.finder.findClear(places, options) ?? this.finder.findNearest(places, options);
    this.scroll.scrollTo(middle, silent ? 0 : duration, { callback });
  }

  /** True when a finger can reach the units in all these cells. */
  isClear(cells: readonly Cell[]): boolean {
    return this.finder.isClear(this.locate(cells));
  }

  /**
   * Brings several cells into view together, once all windows are closed. On the first land, all its units come into
   * view if they fit: then the camera can rest during the next lessons.
   */
  showCells(cells: readonly Cell[], options?: CenterOptions): void {
    quarvel.windows.whenAllClosed(() => this.showPlaces(this.locate(cells), options, this.locateFirstUnits()));
  }

  /**
   * Brings points of the map into view together, and those of `company` if they fit too. The camera zooms out only when
   * necessary.
   */
  showPlaces(places: readonly Point[], { visibleBox }: CenterOptions = {}, company: readonly Point[] = []): void {
    const { finder } = this;
    const lowest = this.scroll.zoomHandler!.normalizeZoom(0);
    const options = { zoom: this.getZoom(), lowest, visibleBox };
    const { zoom, middle } =
      finder.findClear([...places, ...company], options) ??
      finder.findClear(places, options) ??
      finder.findNearest(places.slice(0, 1), options);
    this.zoomTo({ zoom, direction: 'out', duration: SCROLL_TO_DURATION });
    this.scroll.scrollTo(middle, SCROLL_TO_DURATION);
  }

  /** Returns the places of all units while only the first land is open. */
  private locateFirstUnits(): Point[] {
    const { map2d } = this.map;
    return map2d.listAvailableGrounds().length > SMALL_ISLAND ? [] : this.locate(map2d.listAvailableUnits());
  }

  private locate(cells: readonly Cell[]): Point[] {
    const { map } = this;
    return cells.map((cell) => map.getStandingPlace(map.map2d.getUnit(cell.x, cell.y) ?? cell));
  }

  /**
   * Scrolls just far enough to show a whole panel between the controls at the edges. On a distant map, the panel grows
   * to stay readable; one that is too wide shrinks.
   */
  makeNodeVisible(node: Node): void {
    const { scroll } = this;
    const { side, ...box } = forMode([UPRIGHT_PANEL_BOX, PANEL_BOX, PANEL_BOX]);
    const readable = Math.max(1, READABLE_ZOOM / scroll.zoom);
    node.setScale(Math.min(readable, (side * scroll.width) / (node.width * scroll.zoom)));
    scroll.scrollToMakeNodeVisible(node, SCROLL_TO_DURATION, { visibleBox: { ...box, left: side, right: side } });
  }

  zoomTo({ zoom, direction, duration }: ZoomOptions): void {
    const way = zoom - this.getZoom();
    if ((direction === 'in' && way < 0) || (direction === 'out' && way > 0)) return;
    this.scroll.zoomTo(zoom, duration ?? 0.35 + 0.35 * way);
  }
}
