import { director, listenAllTouches, listenMouse, listenTouch, type Point, type Touch } from '../../../engine';
import { device } from '../../core/platform/device';
import { quarvel } from '../../quarvel';
import type { ScrollView } from './ScrollView';
import { NOTCH } from './WheelSpeed';

const MIN_ZOOM = 0.8;
const MAX_ZOOM = 2;
const WHEEL_STEP = 0.1;
/** Milliseconds between two of the many small steps of a touch pad: else a light touch would fly through all zooms. */
const PAD_PAUSE = 120;
/** Fingers never keep quite still: smaller changes of their distance wait until they add up. */
const DEAD_ZONE = 3;
const ZOOM_PER_PIXEL = 0.00085;
/** Milliseconds between two fingers that come down together. */
const TOGETHER = 400;

/** Zooms a scroll view: by the wheel, by two fingers, or when the game asks for it. */
export class ZoomHandler {
  private running?: { start: number; target: number; duration: number; elapsed: number };
  /** The fingers on the content, the first one first; missing where there is only a mouse. */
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

  /** The zoom within its limits; while it changes, the one that it will have. */
  getFinalZoom(): number {
    return this.running?.target ?? this.normalizeZoom(this.target.zoom);
  }

  /** Zooms at once. `raw` allows what lies outside the limits. */
  setZoom(zoom: number, { raw = false } = {}): void {
    const { target } = this;
    target.zoom = raw ? zoom : this.normalizeZoom(zoom);
    target.centerNode.setScale(target.zoom);
    target.updateVisibility();
    target.calcBorders();
    target.scrollHandler.afterContainerScale();
  }

  /** Zooms over some seconds, from wherever a zoom that runs has got to. */
  zoomTo(zoom: number, duration: number): void {
    this.running = { start: this.target.zoom, target: this.normalizeZoom(zoom), duration, elapsed: 0 };
  }

  /** One frame of the zoom that runs. */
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
    const touches: Touch[] = [];
    this.touches = touches;
    const release = ([lifted]: readonly Touch[]) => {
      const place = touches.indexOf(lifted!);
      if (place >= 0) touches.splice(place, 1);
      this.measure();
    };
    const { target } = this;
    listenTouch(target, {
      swallow: false,
      onBegan: (touch) => {
        this.addFinger(touch);
        return true;
      },
      // The view doesn't scroll while two fingers are down.
      onMoved: (touch) => this.pinch(touch) && touch.stop(),
    });
    listenAllTouches(target, { onMoved: ([touch]) => this.pinch(touch!), onEnded: release, onCancelled: release });
  }

  /** Does this finger come together with another one, to zoom? Beside one that rests it may do something else. */
  isSecond({ time }: Touch): boolean {
    return this.hasFinger() && time - this.lastDown < TOGETHER;
  }

  /** Something on the content has taken a finger for itself: it zooms with another one all the same. */
  shareFinger(touch: Touch): void {
    if (!this.hasFinger() || this.isSecond(touch)) this.addFinger(touch);
  }

  private hasFinger(): boolean {
    return Boolean(this.touches?.length);
  }

  private addFinger(touch: Touch): void {
    this.touches?.push(touch);
    this.lastDown = touch.time;
    this.measure();
  }

  /** The first two fingers count. Whenever they are others than before, the zoom goes on from where they are. */
  private measure(): void {
    const [first, second] = this.touches ?? [];
    if (first && second) this.reference = distance(first, second);
  }

  /** Answers whether the finger is one of several. */
  private pinch(touch: Touch): boolean {
    const { touches = [] } = this;
    const [first, second] = touches;
    if (!first || !second || !touches.includes(touch)) return false;
    const current = distance(first, second);
    const delta = this.reference - current;
    if (Math.abs(delta) <= DEAD_ZONE) return true;
    this.reference = current;
    // Fingers can be heard several times in a frame: their steps add up.
    const zoom = this.running?.duration === 0 ? this.running.target : this.target.zoom;
    this.zoomTo(zoom - delta * ZOOM_PER_PIXEL, 0);
    return true;
  }
}

/** In pixels of the screen, as fingers feel it. */
function distance({ location: a }: { location: Point }, { location: b }: { location: Point }): number {
  const pixels = (director.canvas!.clientHeight * devicePixelRatio) / director.size.height;
  return (Math.abs(a.x - b.x) + Math.abs(a.y - b.y)) * pixels;
}
