import { director, listenMouse, listenTouch, type Point, type Touch } from '../../../engine';
import { quarvel } from '../../quarvel';
import { device } from '../device';
import type { ScrollView } from './ScrollView';

const MIN_ZOOM = 0.8;
const MAX_ZOOM = 2;
const WHEEL_STEP = 0.1;
/** Fingers never keep quite still: smaller changes of their distance wait until they add up. */
const DEAD_ZONE = 3;
const ZOOM_PER_PIXEL = 0.00085;

/** Zooms a scroll view: by the wheel, by two fingers, or when the game asks for it. */
export class ZoomHandler {
  private running?: { start: number; target: number; duration: number; elapsed: number };
  private readonly touches: Touch[] = [];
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
    this.zoomTo(this.target.zoom + Math.sign(wheel) * WHEEL_STEP, 0);
  }

  enablePinchZoom(): void {
    const release = (touch: Touch) => {
      this.touches.splice(this.touches.indexOf(touch), 1);
      this.measure();
    };
    listenTouch(this.target, {
      swallow: false,
      onBegan: (touch) => {
        this.touches.push(touch);
        this.measure();
        return true;
      },
      onMoved: (touch) => {
        const [first, second] = this.touches;
        if (first && second) this.pinch(touch, distance(first, second));
      },
      onEnded: release,
      onCancelled: release,
    });
  }

  /** The first two fingers count. Whenever they are others than before, the zoom goes on from where they are. */
  private measure(): void {
    const [first, second] = this.touches;
    if (first && second) this.reference = distance(first, second);
  }

  private pinch(touch: Touch, current: number): void {
    // The view doesn't scroll while two fingers are down.
    touch.stop();
    const delta = this.reference - current;
    if (Math.abs(delta) <= DEAD_ZONE) return;
    this.reference = current;
    // Fingers can be heard several times in a frame: their steps add up.
    const zoom = this.running?.duration === 0 ? this.running.target : this.target.zoom;
    this.zoomTo(zoom - delta * ZOOM_PER_PIXEL, 0);
  }
}

/** In pixels of the screen, as fingers feel it. */
function distance({ location: a }: { location: Point }, { location: b }: { location: Point }): number {
  const pixels = (director.canvas!.clientHeight * devicePixelRatio) / director.size.height;
  return (Math.abs(a.x - b.x) + Math.abs(a.y - b.y)) * pixels;
}
