import type { Node, Point, Rect } from '../../../engine';
import type { ScrollView } from '../../../framework/ui/scroll/ScrollView';
import type { CenterOptions } from '../../model/Map2d';
import { findClearShift } from './findClearShift';

/** Space around a place, in units of the map. */
type Margins = Record<'left' | 'right' | 'bottom' | 'top', number>;

/** Room for a unit with the sign above it, and for the hand that points at it. */
const WHOLE_UNIT: Margins = { left: 60, right: 100, bottom: 50, top: 210 };
/** Room for a finger. */
const FINGERTIP: Margins = { left: 40, right: 60, bottom: 40, top: 40 };
/** Part of the screen in which the middle of the places lies by default, as fractions of half the screen. */
const MIDDLE: Margins = { left: 0.1, right: 0.1, bottom: 0.1, top: 0.1 };
/** Captions and marks reach beyond the sides of their icons. */
const CONTROL_MARGIN = 25;
const ZOOM_STEP = 0.05;
/** Larger than the map at any zoom. */
const FAR = 100_000;

export interface View {
  zoom: number;
  /** Point of the map in the middle of the screen. */
  middle: Point;
}

export interface ViewOptions extends Pick<CenterOptions, 'visibleBox'> {
  /** The highest zoom. */
  zoom: number;
  /** The lowest zoom; by default the highest one. */
  lowest?: number;
}

/** Finds views of the map in which places are on the screen and not covered by controls. */
export class ViewFinder {
  constructor(
    private readonly scroll: ScrollView,
    /** Returns the controls over the map, also those that are hidden for the moment. */
    private readonly listControls: () => readonly Node[],
  ) {}

  /** True when a finger can reach all these places now. */
  isClear(places: readonly Point[]): boolean {
    const { scroll } = this;
    const boxes = this.project(places, { zoom: scroll.zoom, middle: scroll.getCurrentPosition() }, FINGERTIP);
    return !!findClearShift(boxes, this.listObstacles(), { x: 0, y: 0, width: 0, height: 0 });
  }

  /** Returns the nearest view in which all places are clear, at the highest possible zoom. */
  findClear(places: readonly Point[], options: ViewOptions): View | undefined {
    const { zoom: highest, lowest = highest } = options;
    const obstacles = this.listObstacles();
    const fitting = this.calcFittingZoom(places);
    for (let zoom = highest; zoom >= lowest; zoom -= ZOOM_STEP) {
      if (zoom > fitting) continue;
      const { middle } = this.findNearest(places, { ...options, zoom });
      const shift = findClearShift(
        this.project(places, { zoom, middle }, WHOLE_UNIT),
        obstacles,
        this.calcRange({ zoom, middle }),
      );
      if (shift) return { zoom, middle: { x: middle.x - shift.x / zoom, y: middle.y - shift.y / zoom } };
    }
    return undefined;
  }

  /** Returns the highest zoom at which all places fit on a screen without controls. */
  private calcFittingZoom(places: readonly Point[]): number {
    const { left, right, bottom, top } = WHOLE_UNIT;
    const width = spanOf(places.map(({ x }) => x)) + left + right;
    const height = spanOf(places.map(({ y }) => y)) + bottom + top;
    return Math.min(this.scroll.width / width, this.scroll.height / height);
  }

  /** Returns the nearest view that has the middle of the places in a part of the screen. */
  findNearest(places: readonly Point[], { zoom, visibleBox }: ViewOptions): View {
    const { left, right, top, bottom } = { ...MIDDLE, ...visibleBox };
    const { scroll } = this;
    const { x, y } = scroll.getCurrentPosition();
    const halfWidth = scroll.width / 2 / zoom;
    const halfHeight = scroll.height / 2 / zoom;
    const center = { x: middleOf(places.map((place) => place.x)), y: middleOf(places.map((place) => place.y)) };
    const middle = {
      x: Math.min(center.x + left * halfWidth, Math.max(center.x - right * halfWidth, x)),
      y: Math.min(center.y + bottom * halfHeight, Math.max(center.y - top * halfHeight, y)),
    };
    return { zoom, middle };
  }

  /** Returns the areas around places on the screen, from its middle. */
  private project(places: readonly Point[], { zoom, middle }: View, { left, right, bottom, top }: Margins): Rect[] {
    return places.map(({ x, y }) => ({
      x: (x - left - middle.x) * zoom,
      y: (y - bottom - middle.y) * zoom,
      width: (left + right) * zoom,
      height: (bottom + top) * zoom,
    }));
  }

  /** Returns the shifts on the screen that the map's borders allow. */
  private calcRange({ zoom, middle }: View): Rect {
    const { scroll } = this;
    const { width = 0, height = 0 } = scroll.getInnerContainer() ?? {};
    const reach = scroll.calcReach(zoom);
    return {
      x: (middle.x - width / 2 - reach.x) * zoom,
      y: (middle.y - height / 2 - reach.y) * zoom,
      width: 2 * reach.x * zoom,
      height: 2 * reach.y * zoom,
    };
  }

  /** Returns the areas of the controls, and those beyond the edges of the screen, in the space of `project`. */
  private listObstacles(): Rect[] {
    const { scroll } = this;
    const { width, height } = scroll;
    const controls = this.listControls().map((node) => {
      const { x, y } = scroll.centerNode.getRelativeCoordinates(node);
      const scale = node.adjustScaleTo(scroll);
      return {
        x: x - width / 2 - node.anchorX * node.width * scale - CONTROL_MARGIN,
        y: y - height / 2 - node.anchorY * node.height * scale - CONTROL_MARGIN,
        width: node.width * scale + 2 * CONTROL_MARGIN,
        height: node.height * scale + 2 * CONTROL_MARGIN,
      };
    });
    return [
      ...controls,
      { x: -width / 2 - FAR, y: -FAR, width: FAR, height: 2 * FAR },
      { x: width / 2, y: -FAR, width: FAR, height: 2 * FAR },
      { x: -FAR, y: -height / 2 - FAR, width: 2 * FAR, height: FAR },
      { x: -FAR, y: height / 2, width: 2 * FAR, height: FAR },
    ];
  }
}

const spanOf = (values: readonly number[]): number => Math.max(...values) - Math.min(...values);
const middleOf = (values: readonly number[]): number => (Math.min(...values) + Math.max(...values)) / 2;
