import { director, listenAllTouches, listenMouse, listenTouch, type Point, type Touch } from '../../../engine';
import { device } from '../../core/platform/device';
import { quarvel } from '../../quarvel';
import type { ScrollView } from './ScrollView';
import { NOTCH } from './WheelSpeed';

const MIN_ZOOM = 0.8;
const MAX_ZOOM = 2;
const WHEEL_STEP = 0.1;
/**
 * Pause between two accepted steps of a touch pad, in milliseconds. Without it, a light touch would zoom to the limit.
 */
const PAD_PAUSE = 120;
/** Smaller changes of the fingers' distance are ignored until they add up. */
const DEAD_ZONE = 3;
const ZOOM_PER_PIXEL = 0.00085;
/** Longest time between two touches that start together, in milliseconds. */
const TOGETHER = 400;

/** Zooms a scroll view by the wheel, by two fingers or by a call. */
export class ZoomHandler {
  private running?: { start: number; target: number; duration: number; elapsed: number };
  /** Touches on the content in their order; undefined before `enablePinchZoom`. */
  private touches?: Touch[];
  private lastDown = 0;
  private lastWheel = 0;
  private reference = 0;

  constructor(private readonly target: ScrollView) {
    listenMouse(target, { onWheel: ({ wheel }) => this.handleMouseScroll(wheel) });
    if (device.hasTouch) this.enablePinchZoom();
  }

  normalizeZoom(zoom: number): number {
    return Math.max(MIN_ZOOM, Math.min(zoom, MAX_ZOOM));
  }

  /** Returns the zoom within its limits, or the target of a running zoom. */
  getFinalZoom(): number {
    return this.running?.target ?? this.normalizeZoom(this.target.zoom);
  }

  /** Zooms at once. `raw` ignores the limits. */
  setZoom(zoom: number, { raw = false } = {}): void {
    const { target } = this;
    target.zoom = raw ? zoom : this.normalizeZoom(zoom);
    target.centerNode.setScale(target.zoom);
    target.updateVisibility();
    target.calcBorders();
    target.scrollHandler.afterContainerScale();
  }

  /** Zooms over some seconds, from the current value of a running zoom. */
  zoomTo(zoom: number, duration: number): void {
    this.running = { start: this.target.zoom, target: this.normalizeZoom(zoom), duration, elapsed: 0 };
  }

  /** Updates the running zoom. */
  processZoom(seconds: number): void {
    const { running } = this;
    if (!running) return;
    const { start, target, duration, elapsed } = running;
    if (elapsed < duration) {
      this.setZoom(start + ((target - start) * elapsed) / duration, { raw: true });
      running.elapsed += seconds;
      return;
    }
    this.running = undefined;
    this.setZoom(target);
  }

  handleMouseScroll(wheel: number): void {
    if (!wheel || this.running || !quarvel.metha.isControlEnabled()) return;
    const now = performance.now();
    if (Math.abs(wheel) < NOTCH && now - this.lastWheel < PAD_PAUSE) return;
    this.lastWheel = now;
    this.zoomTo(this.target.zoom + Math.sign(wheel) * WHEEL_STEP, 0);
  }

  enablePinchZoom(): void {
    this.touches = [];
    const release = ([lifted]: readonly Touch[]) => this.releaseFinger(lifted!);
    const { target } = this;
    listenTouch(target, {
      swallow: false,
      onBegan: (touch) => {
        this.addFinger(touch);
        return true;
      },
      // Keeps the view from scrolling during a pinch.
      onMoved: (touch) => this.pinch(touch) && touch.stop(),
    });
    listenAllTouches(target, {
      onMoved: ([touch]) => this.pinch(touch!),
      onEnded: release,
      onCancelled: release,
    });
  }

  /** True while a finger on the content zooms as soon as another one joins it. */
  hasFinger(): boolean {
    return Boolean(this.touches?.length);
  }

  /**
   * True when the touch starts together with another one and therefore zooms. Beside a resting finger it may have
   * another purpose.
   */
  isSecond({ time }: Touch): boolean {
    return this.hasFinger() && time - this.lastDown < TOGETHER;
  }

  /** Registers a touch that a node on the content has claimed, so that it can still zoom together with another one. */
  shareFinger(touch: Touch): void {
    if (!this.hasFinger() || this.isSecond(touch)) this.addFinger(touch);
  }

  /** Call it when a touch was lifted, or drags something on the content and no longer zooms. */
  releaseFinger(touch: Touch): void {
    this.touches = this.touches?.filter((other) => other !== touch);
    this.measure();
  }

  /** True while the touch is one of several that zoom. */
  isPinching(touch: Touch): boolean {
    const { touches = [] } = this;
    return touches.length > 1 && touches.includes(touch);
  }

  private addFinger(touch: Touch): void {
    this.touches?.push(touch);
    this.lastDown = touch.time;
    this.measure();
  }

  /** Stores the distance of the first two touches. Call it whenever these two change, so that the zoom doesn't jump. */
  private measure(): void {
    const [first, second] = this.touches ?? [];
    if (first && second) this.reference = distance(first, second);
  }

  /** Returns true when the touch is one of several. */
  private pinch(touch: Touch): boolean {
    // A pinch stops its moves before the filter hears them.
    this.target.taps.move(touch);
    const [first, second] = this.touches ?? [];
    if (!first || !second || !this.isPinching(touch)) return false;
    const current = distance(first, second);
    const delta = this.reference - current;
    if (Math.abs(delta) <= DEAD_ZONE) return true;
    this.reference = current;
    // Several pinch events can arrive in one frame: add this step to the pending zoom.
    const zoom = this.running?.duration === 0 ? this.running.target : this.target.zoom;
    this.zoomTo(zoom - delta * ZOOM_PER_PIXEL, 0);
    return true;
  }
}

/** Returns the distance in screen pixels. */
function distance({ location: a }: { location: Point }, { location: b }: { location: Point }): number {
  const pixels = (director.canvas!.clientHeight * devicePixelRatio) / director.size.height;
  return (Math.abs(a.x - b.x) + Math.abs(a.y - b.y)) * pixels;
}
