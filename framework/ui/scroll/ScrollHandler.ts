import { type Easing, listenMouse, listenTouch, type Point, quinticOut, type Touch } from '../../../engine';
import { styleTable } from '../../core/styles/styles';
import type { ScrollView } from './ScrollView';
import { TouchTrail } from './TouchTrail';
import { isZero, NEAR, sum } from './vectors';
import { WheelSpeed } from './WheelSpeed';

export const scrollHandlerStyle = styleTable('ScrollHandler', {
  /** Speeds in units per second. */
  mouseWheelAcceleration: 200,
  mouseWheelMinSpeed: 500,
  mouseWheelMaxSpeed: 2000,
});

export interface ScrollHandlerOptions {
  /** False to ignore the mouse wheel. */
  mouseScroll?: boolean;
  /** Margins of the view in which no drag starts. */
  touchPadding?: { top?: number; bottom?: number; left?: number; right?: number };
  /** Fraction of the drag that moves the content beyond its border. */
  outOfBoundaryScale?: number;
  /** Factor for the length and duration of a throw. */
  inertialScrollFactor?: number;
}

export interface AutoScrollOptions {
  /** Called once when the scroll ends or is stopped, but not when another one replaces it. */
  callback?: () => void;
  easing?: Easing;
}

interface AutoScroll extends AutoScrollOptions {
  start: Point;
  offset: Point;
  duration: number;
  elapsed: number;
  /** Position where the content started to brake beyond a border. */
  brakeStart?: Point;
  wasOut: boolean;
}

const bounceTime = 1;
const SHORTEST_SNAP_SECONDS = 0.4;
/** While braking, time is faster and the way shorter by this factor. */
const braking = 0.05;

const along = (start: Point, way: Point, fraction: number): Point => ({
  x: start.x + way.x * fraction,
  y: start.y + way.y * fraction,
});

/** Moves the content of a scroll view: by drags, throws and the wheel, and back inside its borders. */
export class ScrollHandler {
  /** Touches on the content. The first one drags it. */
  private readonly touches = new Set<Touch>();
  private readonly trail = new TouchTrail();
  private readonly wheel = new WheelSpeed(scrollHandlerStyle);
  private autoScroll?: AutoScroll;

  constructor(
    private readonly target: ScrollView,
    private readonly options: ScrollHandlerOptions = {},
  ) {
    const release = (touch: Touch) => this.handleRelease(touch);
    target.scrollListener = listenTouch(target, {
      swallow: false,
      onBegan: (touch) => this.handlePress(touch),
      onMoved: (touch) => this.handleMove(touch),
      onEnded: release,
      onCancelled: release,
    });
    if (options.mouseScroll === false) return;
    listenMouse(target, {
      onWheel: (mouse) => {
        if (!target.isDisplayed() || !target.hasTouch(mouse)) return;
        this.handleMouseWheel(mouse.wheel);
        mouse.stop();
      },
    });
  }

  get inTouch(): boolean {
    return this.touches.size > 0;
  }
  isProcessing(): boolean {
    return this.inTouch || this.autoScroll !== undefined;
  }

  /** Scrolls by an offset. A running scroll is replaced. */
  startAutoScroll(offset: Point, duration: number, options: AutoScrollOptions = {}): void {
    const start = this.target.getContainerPosition();
    const now = this.getHowMuchOutOfBoundary();
    const then = this.getHowMuchOutOfBoundary(offset);
    const wasOut = !isZero(now);
    const goesFurtherOut = wasOut && (now.x * then.x > 0 || now.y * then.y > 0);
    const brakeStart = goesFurtherOut ? start : undefined;
    this.autoScroll = { ...options, start, offset, duration, elapsed: 0, wasOut, brakeStart };
  }

  stopAutoScroll(): void {
    const { autoScroll } = this;
    this.autoScroll = undefined;
    autoScroll?.callback?.();
  }

  /** Updates the running scroll. */
  processAutoScroll(seconds: number): void {
    const scroll = this.autoScroll;
    if (!scroll || this.inTouch) return;
    const before = fractionOf(scroll);
    const isBraking = before >= 0 && before <= 1 && this.mustBrake(scroll);
    scroll.elapsed += isBraking ? seconds / braking : seconds;
    const fraction = fractionOf(scroll);
    // The last part of a decelerating scroll isn't visible.
    const isOver = scroll.elapsed >= scroll.duration || (!scroll.easing && 1 - fraction <= NEAR);
    if (isOver) this.autoScroll = undefined;
    const place = along(scroll.start, scroll.offset, isOver ? 1 : fraction);
    const { brakeStart } = scroll;
    if (!isBraking || !brakeStart) this.moveContainer(place);
    else this.moveContainer(along(brakeStart, { x: place.x - brakeStart.x, y: place.y - brakeStart.y }, braking));
    // The content has reached its target before the callback, which may start the next scroll.
    if (isOver) scroll.callback?.();
  }

  /** Returns the offset that would bring the content back inside its borders. */
  getHowMuchOutOfBoundary(offset = { x: 0, y: 0 }): Point {
    const { min, max } = this.target;
    const { x, y } = sum(this.target.getContainerPosition(), offset);
    return { x: Math.min(max.x, Math.max(min.x, x)) - x, y: Math.min(max.y, Math.max(min.y, y)) - y };
  }
  isOutOfBoundary(): boolean {
    return !isZero(this.getHowMuchOutOfBoundary());
  }

  afterContainerMove(): void {
    this.target.barHandler?.updatePos();
    if (!this.isProcessing()) this.startBounceBackIfNeeded();
  }
  afterContainerScale(): void {
    if (this.isOutOfBoundary()) this.startAutoScroll(this.getHowMuchOutOfBoundary(), 0);
  }

  moveContainer(position: Point): void {
    this.target.scrollToPoint(position);
    this.afterContainerMove();
  }

  private canDrag(touch: Touch): boolean {
    const { target } = this;
    if (target.touchScrollDisabled || !target.isDisplayed()) return false;
    const { left = 0, right = 0, top = 0, bottom = 0 } = this.options.touchPadding ?? {};
    const { x, y } = target.convertToNodeSpace(touch.location);
    return x >= left && x <= target.width - right && y >= bottom && y <= target.height - top;
  }

  /**
   * Starts a drag on the content, or takes over a touch from a button on it. Returns false when dragging isn't allowed.
   */
  handlePress(touch: Touch): boolean {
    if (!this.canDrag(touch)) return false;
    this.touches.add(touch);
    this.stopAutoScroll();
    this.trail.start(touch.time);
    this.target.barHandler?.onTouchBegan();
    return true;
  }

  handleMove(touch: Touch): void {
    const [first] = this.touches;
    if (touch !== first) return;
    const { outOfBoundaryScale } = this.options;
    const offset = this.getTouchDelta(touch);
    const past = this.getHowMuchOutOfBoundary(offset);
    const drag = { ...offset };
    if (past.x !== 0) drag.x *= outOfBoundaryScale || 0.5;
    if (past.y !== 0) drag.y *= outOfBoundaryScale || 0.5;
    this.trail.add(drag, touch.time);
    this.moveContainer(sum(this.target.getContainerPosition(), drag));
  }

  handleRelease(touch: Touch): void {
    this.touches.delete(touch);
    if (this.inTouch) {
      this.trail.start(touch.time);
      return;
    }
    this.trail.add(this.target.hasTouch(touch) ? this.getTouchDelta(touch) : { x: 0, y: 0 }, touch.time);
    if (!this.startBounceBackIfNeeded()) {
      const velocity = this.trail.getVelocity();
      if (!isZero(velocity) || this.target.snapStep) this.startInertialScroll(velocity);
    }
    this.target.barHandler?.onTouchEnded();
  }

  private handleMouseWheel(value: number): void {
    const { y } = this.getHowMuchOutOfBoundary();
    const pushesOut = (y < -NEAR && value > 0) || (y > NEAR && value < 0);
    if (!this.target.scrollsVertically || pushesOut) return;
    const speed = this.wheel.roll(value);
    if (speed) this.startInertialScroll({ x: 0, y: speed });
  }

  /** Moves the content at once, so that an item begins at the view's left edge. */
  snapNow(): void {
    this.startAutoScroll(this.snap({ x: 0, y: 0 }), 0);
  }

  /** Changes a horizontal scroll so that it ends where an item of the content begins. */
  private snap({ x, y }: Point): Point {
    const { min, max, snapStep } = this.target;
    const start = this.target.getContainerPosition().x;
    const items = Math.round((start + x - min.x) / snapStep);
    return { x: Math.min(max.x, Math.max(min.x, min.x + items * snapStep)) - start, y };
  }

  private startInertialScroll(velocity: Point): void {
    const factor = this.options.inertialScrollFactor || 1;
    const duration = (Math.hypot(velocity.x, velocity.y) / 5) ** 0.25 * factor;
    const offset = { x: velocity.x * 0.7 * factor, y: velocity.y * 0.7 * factor };
    if (this.target.snapStep) this.startAutoScroll(this.snap(offset), Math.max(SHORTEST_SNAP_SECONDS, duration));
    else this.startAutoScroll(offset, duration);
  }

  private startBounceBackIfNeeded(): boolean {
    if (!this.isOutOfBoundary()) return false;
    this.startAutoScroll(this.getHowMuchOutOfBoundary(), bounceTime);
    return true;
  }

  private mustBrake(scroll: AutoScroll): boolean {
    if (scroll.brakeStart) return true;
    const isOut = this.isOutOfBoundary();
    const hasCrossed = isOut && !scroll.wasOut;
    scroll.wasOut = isOut;
    if (hasCrossed) scroll.brakeStart = this.target.getContainerPosition();
    return hasCrossed;
  }

  /** Returns the distance that the touch has moved in the content since its last event. */
  private getTouchDelta({ location, previousLocation }: Touch): Point {
    const { target } = this;
    const from = target.convertToNodeSpace(previousLocation);
    const to = target.convertToNodeSpace(location);
    return {
      x: target.scrollsHorizontally ? (from.x - to.x) / target.zoom : 0,
      y: target.scrollsVertically ? (from.y - to.y) / target.zoom : 0,
    };
  }
}

function fractionOf({ elapsed, duration, easing = quinticOut }: AutoScroll): number {
  return easing(duration > 0 ? Math.min(1, elapsed / duration) : 1);
}
