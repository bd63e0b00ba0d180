import {
  director,
  listenAllTouches,
  listenMouse,
  listenTouch,
  Node,
  type Point,
  type Rect,
  type Size,
  type Touch,
} from '../../../engine';
import { noop } from '../../core/noop';
import { device } from '../../core/platform/device';
import { styleTable } from '../../core/styles/styles';
import { quarvel } from '../../quarvel';
import { MapScrollHandler, type MapView } from '../scroll/MapScrollHandler';

export const mapScrollViewStyle = styleTable('MapScrollView', {
  /** Nodes within this distance of the view are shown too. */
  visiblePadding: { width: 40, height: 40 },
});

export interface ZoomOptions {
  zoom: number;
  /** Duration in milliseconds. */
  timeout: number;
  /** Point of the map, relative to its middle, towards which the map moves while it zooms. */
  centerPoint?: Point;
  onComplete?: () => void;
}

const MAX_ZOOM = 1.1;
const WHEEL_STEP = 0.05;
const ZOOM_PER_PIXEL = 0.00085;
/** Smaller changes of the fingers' distance are ignored until they add up. */
const DEAD_ZONE = 3;

const intersects = (a: Rect, b: Rect): boolean =>
  a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;

/** Returns how far a step of the zoom moves the map towards a point. It moves only near the map's edges. */
function calcPull(place = 0, window: number, map: number): number {
  return Math.sign(place) * Math.max(0, Math.abs(place) + window / 2 - map / 2);
}

/**
 * A large map that the player drags and zooms. It always covers the window, and shows only the nodes near the view.
 * The view's scale is the zoom, so its own coordinates are those of the map.
 */
export class MapScrollView extends Node implements MapView {
  /** The map. Its origin is the lower left corner. */
  readonly container = new Node();
  zoom = 1;
  protected readonly scrollHandler = new MapScrollHandler(this);
  protected pinchZooming = false;
  private zooming?: ZoomOptions & { onComplete: () => void; start: number; elapsed: number };
  /** The container's position and the view's size at the last check of what can be seen. */
  private readonly checked = { x: Number.NaN, y: 0, width: 0, height: 0 };

  constructor(private readonly minZoom: number) {
    super();
    this.container.movesAsOne = true;
    this.addChild(this.container);
    this.scheduleUpdate();
    this.listen();
    if (device.hasTouch) this.addPinchZoom();
  }

  override update(seconds: number): void {
    this.scrollHandler.processAutoScroll(seconds);
    this.processZoom(seconds);
    const { container, checked, width, height } = this;
    const { x, y } = container;
    if (x === checked.x && y === checked.y && width === checked.width && height === checked.height) return;
    checked.x = x;
    checked.y = y;
    checked.width = width;
    checked.height = height;
    this.checkChildrenVisibility();
  }

  // ——— Position ———

  setContainerSize({ width, height }: Size): void {
    this.container.setContentSize(width, height);
  }

  getContainerPosition(): Point {
    return this.container.getPosition();
  }

  setContainerPosition({ x, y }: Point): void {
    this.container.setPosition(x, y);
  }

  moveContainer(offset: Point): void {
    const { x, y } = this.container;
    this.setContainerPosition({ x: x + offset.x, y: y + offset.y });
  }

  /** Returns the nearest position at which the map covers the view. */
  availableScrollPosition({ x, y }: Point): Point {
    const { container, width, height } = this;
    const limit = (place: number, reach: number) => Math.min(0, Math.max(-Math.max(0, reach), place));
    return { x: limit(x, container.width - width), y: limit(y, container.height - height) };
  }

  private checkChildrenVisibility(): void {
    const { container, width, height } = this;
    const padding = mapScrollViewStyle.visiblePadding;
    const seen = {
      x: -container.x - padding.width / 2,
      y: -container.y - padding.height / 2,
      width: width + padding.width,
      height: height + padding.height,
    };
    for (const child of container.children) child.visible = intersects(child.getBoundingBox(), seen);
  }

  // ——— Zoom ———

  /** Zooms at once. The middle of the view stays where it is, unless the map moves towards `centerPoint`. */
  setZoom(zoom: number, centerPoint?: Point): void {
    const { container, width, height } = this;
    const window = this.getWindowSize();
    const smallest = Math.max(this.minZoom, window.width / container.width, window.height / container.height);
    this.scrollHandler.stopAutoScroll();
    this.zoom = Math.min(MAX_ZOOM, Math.max(smallest, zoom));
    this.setScale(this.zoom);
    this.setContentSize(Math.ceil(window.width / this.zoom), Math.ceil(window.height / this.zoom));
    const { x, y } = container;
    const dx = this.width - width - calcPull(centerPoint?.x, window.width, container.width);
    const dy = this.height - height - calcPull(centerPoint?.y, window.height, container.height);
    this.setContainerPosition(this.availableScrollPosition({ x: x + dx / 2, y: y + dy / 2 }));
  }

  /** Covers the window again after a change of its size. */
  fitToWindow(): void {
    this.setZoom(this.zoom);
  }

  /** Returns the window's size in units of the parent. On narrow screens, a scene scales its content down. */
  private getWindowSize(): Size {
    const scale = this.parent?.scaleX ?? 1;
    return { width: director.size.width / scale, height: director.size.height / scale };
  }

  /** Zooms over some time. A running zoom ends without its callback. */
  zoomTo({ onComplete = noop, ...options }: ZoomOptions): void {
    this.zooming = { ...options, onComplete, start: this.zoom, elapsed: 0 };
  }

  private processZoom(seconds: number): void {
    const { zooming } = this;
    if (!zooming) return;
    zooming.elapsed += seconds * 1000;
    const fraction = zooming.timeout > 0 ? Math.min(1, zooming.elapsed / zooming.timeout) : 1;
    this.setZoom(
      zooming.start + (zooming.zoom - zooming.start) * fraction,
      fraction < 1 ? zooming.centerPoint : undefined,
    );
    if (fraction < 1) return;
    this.zooming = undefined;
    zooming.onComplete();
  }

  // ——— Input ———

  /** Called for each touch on the map. Subclasses add what the player can tap. */
  protected onTouchBegan(_touch: Touch): void {}
  protected onTouchMoved(_touch: Touch): void {}
  protected onTouchEnded(_touch: Touch): void {}

  private listen(): void {
    const { scrollHandler } = this;
    const canMove = () => quarvel.metha.isControlEnabled() && !this.pinchZooming;
    const release = (touch: Touch) => {
      if (canMove()) scrollHandler.handleRelease(this.getOffset(touch), touch.time);
    };
    listenMouse(this, {
      onWheel: ({ wheel }) => {
        if (wheel && quarvel.metha.isControlEnabled()) this.setZoom(this.zoom + Math.sign(wheel) * WHEEL_STEP);
      },
    });
    listenTouch(this, {
      swallow: false,
      onBegan: (touch) => {
        if (!quarvel.metha.isControlEnabled() || !this.hasTouch(touch)) return false;
        this.container.stopAllActions();
        scrollHandler.handlePress(touch.time);
        this.onTouchBegan(touch);
        return true;
      },
      onMoved: (touch) => {
        if (canMove()) scrollHandler.gatherMoveData(this.getOffset(touch), touch.time);
        this.onTouchMoved(touch);
      },
      onEnded: (touch) => {
        release(touch);
        this.onTouchEnded(touch);
      },
      onCancelled: release,
    });
  }

  private getOffset({ location, previousLocation }: Touch): Point {
    const now = this.convertToNodeSpace(location);
    const before = this.convertToNodeSpace(previousLocation);
    return { x: now.x - before.x, y: now.y - before.y };
  }

  private addPinchZoom(): void {
    const fingers: Touch[] = [];
    let reference = 0;
    const measure = () => {
      const [first, second] = fingers;
      this.pinchZooming = second !== undefined;
      return first && second ? distance(first.location, second.location) : 0;
    };
    const release = (touches: readonly Touch[]) => {
      for (const touch of touches) if (fingers.includes(touch)) fingers.splice(fingers.indexOf(touch), 1);
      reference = measure();
    };
    listenAllTouches(this, {
      onBegan: (touches) => {
        fingers.push(...touches);
        reference = measure();
      },
      onMoved: () => {
        if (!this.pinchZooming || !quarvel.metha.isControlEnabled()) return;
        const current = measure();
        if (Math.abs(reference - current) <= DEAD_ZONE) return;
        this.setZoom(this.zoom - (reference - current) * ZOOM_PER_PIXEL);
        reference = current;
      },
      onEnded: release,
      onCancelled: release,
    });
  }
}

const distance = (a: Point, b: Point): number => Math.abs(a.x - b.x) + Math.abs(a.y - b.y);
