import {
  Clip,
  delay,
  fadeIn,
  type Listening,
  Node,
  type Point,
  type Rect,
  rectContains,
  sequence,
  type Touch,
} from '../../../engine';
import { type ChildrenVisibility, FullCheckVisibility, LinearVisibility } from './ChildrenVisibility';
import { ScrollBarHandler } from './ScrollBarHandler';
import { type AutoScrollOptions, ScrollHandler } from './ScrollHandler';
import type { ScrollViewOptions } from './ScrollViewOptions';
import { TapFilter } from './TapFilter';
import { ZoomHandler } from './ZoomHandler';

/** A separate layer for the scroll bars. */
export class ScrollBarContainer extends Node {}

export type { ScrollViewOptions } from './ScrollViewOptions';

/** Implemented by contents that hide their own invisible parts, such as the merge map. */
interface SelfCulling {
  setVisibleRect(rect: Rect): void;
}

/** The part of the view that counts as visible, as fractions of each half. */
export interface VisibleBox {
  visibleBox?: { left?: number; right?: number; top?: number; bottom?: number };
}

const clamp = (value: number, min: number, max: number): number => Math.min(max, Math.max(min, value));

/**
 * A view of a larger content that can be dragged, thrown, scrolled and, on the map, zoomed. "Container position" is the
 * point of the content in the middle of the view, relative to the content's centre.
 */
export class ScrollView extends Node {
  static readonly SCROLLS = { UPPER_LEFT: 0, CENTER: 1, LOWER_RIGHT: 2 } as const;
  static readonly DIR_NONE = 0;
  static readonly DIR_VERTICAL = 1;
  static readonly DIR_HORIZONTAL = 2;
  static readonly DIR_BOTH = 3;
  static readonly CHILDREN_VISIBILITY_NONE = 0;
  static readonly CHILDREN_VISIBILITY_LINEAR = 1;
  static readonly CHILDREN_VISIBILITY_FULLCHECK = 2;

  /** Limits of the container position. */
  readonly min: Point = { x: 0, y: 0 };
  readonly max: Point = { x: 0, y: 0 };
  dir = ScrollView.DIR_NONE;
  zoom = 1;
  /** True to disable dragging. */
  touchScrollDisabled = false;
  /** Width of equal items in a row: throws end where one begins. 0 lets them end anywhere. */
  snapStep = 0;
  scrollListener?: Listening;

  /** In the middle of the view. Contains the content and has the zoom as its scale. */
  readonly centerNode = new Node();
  readonly taps = new TapFilter(this);
  readonly scrollHandler: ScrollHandler;
  readonly zoomHandler?: ZoomHandler;
  readonly barHandler?: ScrollBarHandler;
  private readonly frame: Node;
  private readonly barContainer?: ScrollBarContainer;
  private readonly childrenVisibility?: ChildrenVisibility;
  private innerContent?: Node;

  constructor(
    content?: Node,
    readonly options: ScrollViewOptions = {},
  ) {
    super();
    const { childrenVisibility = ScrollView.CHILDREN_VISIBILITY_FULLCHECK } = options;
    if (childrenVisibility === ScrollView.CHILDREN_VISIBILITY_LINEAR)
      this.childrenVisibility = new LinearVisibility(this);
    if (childrenVisibility === ScrollView.CHILDREN_VISIBILITY_FULLCHECK)
      this.childrenVisibility = new FullCheckVisibility(this);
    this.setAnchorPoint(0.5, 0.5);
    this.frame = options.clipping === false ? new Node() : new Clip();
    this.frame.addChild(this.centerNode);
    this.addChild(this.frame);
    if (options.scrollBarEnabled !== false) {
      this.barContainer = new ScrollBarContainer();
      this.barContainer.opacity = 0;
      this.barContainer.runAction(sequence(delay(0.3), fadeIn(0.3)));
      this.addChild(this.barContainer, 2);
      this.barHandler = new ScrollBarHandler(this, this.barContainer);
    }
    // Must be created first: the listener that stops moves during a pinch has to receive them first.
    if (options.zoom) this.zoomHandler = new ZoomHandler(this);
    this.scrollHandler = new ScrollHandler(this, { ...options, mouseScroll: !options.zoom });
    if (content) this.setInnerContent(content);
    this.scheduleUpdate();
  }

  get scrollsVertically(): boolean {
    return (this.dir & ScrollView.DIR_VERTICAL) !== 0;
  }
  get scrollsHorizontally(): boolean {
    return (this.dir & ScrollView.DIR_HORIZONTAL) !== 0;
  }

  override update(seconds: number): void {
    this.scrollHandler.processAutoScroll(seconds);
    this.zoomHandler?.processZoom(seconds);
  }

  // Content and size

  setInnerContent(content: Node): void {
    this.innerContent?.removeFromParent();
    this.innerContent = content;
    content.movesAsOne = true;
    content.setAnchorPoint2();
    content.setPositionRound(0, 0);
    this.centerNode.addChild(content);
    this.childrenVisibility?.reset(content);
    if (!this.width || !this.height) return;
    this.updateInnerContent();
    this.scrollToDefault();
  }
  getInnerContainer(): Node | undefined {
    return this.innerContent;
  }
  isEmpty(): boolean {
    return !this.innerContent?.children.length;
  }

  /** Call it after a change of the content's size or children. */
  updateInnerContent(): void {
    this.calcBorders();
    if (this.innerContent) this.childrenVisibility?.reset(this.innerContent);
    this.scrollToPoint(this.normalizePoint(this.getContainerPosition()));
  }

  override setContentSize(width: number, height: number): void {
    const isSame = width === this.width && height === this.height;
    super.setContentSize(width, height);
    if (isSame) return;
    this.frame.setContentSize(width, height);
    this.barContainer?.setContentSize(width, height);
    this.centerNode.setPosition(width / 2, height / 2);
    if (!this.innerContent) return;
    this.calcBorders();
    this.scrollToPoint(this.getContainerPosition());
  }

  calcBorders(): void {
    const { zoom, min, max } = this;
    Object.assign(max, this.isEmpty() ? { x: 0, y: 0 } : this.calcReach(zoom));
    min.x = 0 - max.x;
    min.y = 0 - max.y;
    const derived = (max.y > 0 ? ScrollView.DIR_VERTICAL : 0) | (max.x > 0 ? ScrollView.DIR_HORIZONTAL : 0);
    this.dir = this.options.direction || derived;
    this.barHandler?.reset();
  }

  /** Returns the largest container position at a zoom. */
  calcReach(zoom: number): Point {
    const reach = (content = 0, view: number) => Math.max(0, content / 2 - view / 2 / zoom);
    return { x: reach(this.innerContent?.width, this.width), y: reach(this.innerContent?.height, this.height) };
  }

  // Scrolling

  /**
   * Scrolls to a corner, or centres a point of the content or a node, within the borders. Without a duration it is
   * immediate.
   */
  scrollTo(target?: 0 | 1 | 2 | Point | Node, duration = 0, options: AutoScrollOptions = {}): void {
    if (target === undefined) options.callback?.();
    else this.scrollToPosition(this.normalizePoint(this.positionOf(target)), duration, options);
  }
  scrollBy(offset: Point, duration?: number, options?: AutoScrollOptions): void {
    const { x, y } = this.getContainerPosition();
    this.scrollToPosition(this.normalizePoint({ x: x + offset.x, y: y + offset.y }), duration, options);
  }
  scrollToDefault(): void {
    if (this.innerContent) this.scrollTo(ScrollView.SCROLLS.UPPER_LEFT);
  }

  /** 0 shows the lower or left end, 100 the upper or right one. */
  scrollToPercent(percent: number, duration?: number): void {
    const fraction = clamp(percent, 0, 100) / 100;
    const place = this.getContainerPosition();
    const axis = this.scrollsVertically ? 'y' : 'x';
    place[axis] = this.min[axis] + (this.max[axis] - this.min[axis]) * fraction;
    this.scrollToPosition(place, duration);
  }
  /** Returns percentages in the opposite direction of `scrollToPercent`. */
  getCurScrollPercent(): Point {
    const { x, y } = this.getContainerPosition();
    const percent = (position: number, reach: number) => (reach > 0 ? ((reach - position) / (2 * reach)) * 100 : 0);
    return { x: percent(x, this.max.x), y: percent(y, this.max.y) };
  }

  /** Scrolls the shortest way that makes the node visible in the view, or in a part of it. */
  scrollToMakeNodeVisible(node: Node, duration = 0, options: AutoScrollOptions & VisibleBox = {}): void {
    this.scrollHandler.startAutoScroll(this.calcNodeDelta(node, options), duration, options);
  }
  isNodeVisible(node: Node, options?: VisibleBox): boolean {
    const { x, y } = this.calcNodeDelta(node, options);
    return x === 0 && y === 0;
  }
  calcNodeDelta(node: Node, { visibleBox = {} }: VisibleBox = {}): Point {
    const { left = 1, right = 1, top = 1, bottom = 1 } = visibleBox;
    const halfWidth = this.width / 2 / this.zoom;
    const halfHeight = this.height / 2 / this.zoom;
    const box = node.getBoundingBox();
    const toCenter = (x: number, y: number) =>
      this.centerNode.convertToNodeSpace(node.parent!.convertToWorldSpace({ x, y }));
    const low = toCenter(box.x, box.y);
    const high = toCenter(box.x + box.width, box.y + box.height);
    return {
      x: delta(low.x, high.x, -halfWidth * left, halfWidth * right),
      y: delta(low.y, high.y, -halfHeight * bottom, halfHeight * top),
    };
  }

  /** Scrolls by a step while something is dragged near the view's edge. */
  borderTouchScrollIteration(touch: Touch, step: number, percent: number): void {
    const { x, y } = this.centerNode.convertToNodeSpace(touch.location);
    const place = this.getContainerPosition();
    const moved = { ...place };
    const threshold = percent / 100 / 2 / this.zoom;
    const way = step / this.zoom;
    for (const [axis, offset, edge] of [
      ['x', x, this.width * threshold],
      ['y', y, this.height * threshold],
    ] as const) {
      if (offset < -edge) moved[axis] = Math.min(place[axis], Math.max(this.min[axis], place[axis] - way));
      else if (offset > edge) moved[axis] = Math.max(place[axis], Math.min(this.max[axis], place[axis] + way));
    }
    if (moved.x !== place.x || moved.y !== place.y) this.scrollToPoint(moved);
  }

  /** Sets the container position. All ways of scrolling call it. */
  scrollToPoint({ x, y }: Point): void {
    this.innerContent?.setPosition(0 - x, 0 - y);
    this.updateVisibility();
    this.barHandler?.updatePos();
    this.options.containerMovedListener?.();
  }
  stopAutoScroll(): void {
    this.scrollHandler.stopAutoScroll();
  }
  /** Requires the option `zoom`. */
  zoomTo(zoom: number, duration: number): void {
    this.zoomHandler!.zoomTo(zoom, duration);
  }

  // Visible area

  getContainerPosition(): Point {
    return this.innerContent ? { x: 0 - this.innerContent.x, y: 0 - this.innerContent.y } : { x: 0, y: 0 };
  }
  normalizePoint({ x, y }: Point): Point {
    return { x: clamp(x, this.min.x, this.max.x), y: clamp(y, this.min.y, this.max.y) };
  }
  /** Returns the point of the content in the middle of the view, from the content's lower left corner. */
  getCurrentPosition(): Point {
    const { x, y } = this.getContainerPosition();
    const { width = 0, height = 0 } = this.innerContent ?? {};
    return { x: x + width / 2, y: y + height / 2 };
  }
  /** Returns the visible rectangle in the content's space. */
  getVisibleRect(): Rect {
    const { x, y } = this.getCurrentPosition();
    const width = this.width / this.zoom;
    const height = this.height / this.zoom;
    return {
      x: Math.round(x - width / 2),
      y: Math.round(y - height / 2),
      width: Math.round(width),
      height: Math.round(height),
    };
  }
  isVisiblePoint(point: Point): boolean {
    return rectContains(this.getVisibleRect(), point);
  }

  updateVisibility(): void {
    const content = this.innerContent as (Node & Partial<SelfCulling>) | undefined;
    if (!content) return;
    content.setVisibleRect?.(this.getVisibleRect());
    if (content.children.length > 0 && this.width + this.height > 0) this.childrenVisibility?.update(content);
  }

  setBarPadding(padding: { cornerPadding?: number; sidePadding?: number }): void {
    this.barHandler?.setPadding(padding);
  }

  private scrollToPosition(place: Point, duration = 0, options: AutoScrollOptions = {}): void {
    if (!duration) {
      this.scrollToPoint(place);
      // A running scroll would move the content back in the next frame.
      this.stopAutoScroll();
      options.callback?.();
      return;
    }
    const { x, y } = this.getContainerPosition();
    this.scrollHandler.startAutoScroll({ x: place.x - x, y: place.y - y }, duration, options);
  }

  private positionOf(target: 0 | 1 | 2 | Point | Node): Point {
    const { min, max, innerContent } = this;
    const { UPPER_LEFT, CENTER } = ScrollView.SCROLLS;
    if (typeof target === 'number') {
      if (target === CENTER) return { x: 0, y: 0 };
      return target === UPPER_LEFT ? { x: min.x, y: max.y } : { x: max.x, y: min.y };
    }
    if (!innerContent) return { x: 0, y: 0 };
    const { x, y } =
      target instanceof Node && target.parent
        ? innerContent.convertToNodeSpace(target.parent.convertToWorldSpace(target.getPosition()))
        : target;
    return { x: x - innerContent.width / 2, y: y - innerContent.height / 2 };
  }
}

/** Returns the distance by which a range exceeds a longer one. If both ends do, the high one counts. */
function delta(low: number, high: number, min: number, max: number): number {
  if (high > max) return high - max;
  return low < min ? low - min : 0;
}
