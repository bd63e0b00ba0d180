import { type Point, quinticOut, type Rect } from '../../../engine';
import { TouchTrail } from './TouchTrail';
import { isZero, NEAR, sum } from './vectors';

/** A view and its map. All sizes and positions are in the view's space. */
export interface MapView {
  readonly width: number;
  readonly height: number;
  /** The map's node. */
  readonly container: { getBoundingBox(): Rect };
  getContainerPosition(): Point;
  moveContainer(offset: Point): void;
}

interface AutoScroll {
  start: Point;
  offset: Point;
  duration: number;
  elapsed: number;
}

/** Moves a map that always covers its view: drags and throws stop at its edges. The view forwards the touch events. */
export class MapScrollHandler {
  private readonly trail = new TouchTrail();
  private autoScroll?: AutoScroll;

  /** A touch that lasted longer than `restingTime` seconds over its last moves doesn't throw the map. */
  constructor(
    private readonly target: MapView,
    private readonly trailOptions = { restingTime: Number.POSITIVE_INFINITY },
  ) {}

  /** Times are those of the touch events, in milliseconds. */
  handlePress(time: number): void {
    this.stopAutoScroll();
    this.trail.start(time);
  }

  /** Call it for every move of the touch. */
  gatherMoveData(offset: Point, time: number): void {
    const allowed = this.limit(offset);
    this.target.moveContainer(allowed);
    this.trail.add(allowed, time);
  }

  /** Call it at the end of the touch. The map continues with its speed. */
  handleRelease(offset: Point, time: number): void {
    this.trail.add(this.limit(offset), time);
    const { x, y } = this.trail.getVelocity(this.trailOptions);
    if (!isZero({ x, y })) this.startAutoScroll({ x: x * 0.7, y: y * 0.7 }, (Math.hypot(x, y) / 5) ** 0.25);
  }

  startAutoScroll(offset: Point, duration: number): void {
    this.autoScroll = { start: this.target.getContainerPosition(), offset, duration, elapsed: 0 };
  }

  stopAutoScroll(): void {
    this.autoScroll = undefined;
  }

  /** Updates the running scroll. It ends at the map's edge. */
  processAutoScroll(seconds: number): void {
    const { autoScroll: scroll, target } = this;
    if (!scroll) return;
    scroll.elapsed += seconds;
    const fraction = quinticOut(scroll.duration > 0 ? Math.min(1, scroll.elapsed / scroll.duration) : 1);
    const now = target.getContainerPosition();
    const move = {
      x: scroll.start.x + scroll.offset.x * fraction - now.x,
      y: scroll.start.y + scroll.offset.y * fraction - now.y,
    };
    const allowed = this.limit(move);
    if (1 - fraction <= NEAR || allowed.x !== move.x || allowed.y !== move.y) this.stopAutoScroll();
    target.moveContainer(allowed);
  }

  /** Returns the offset that would bring the map, moved by `offset`, back over the view. */
  getHowMuchOutOfBoundary(offset: Point = { x: 0, y: 0 }): Point {
    const { container, width, height } = this.target;
    const map = container.getBoundingBox();
    const left = map.x + offset.x;
    const bottom = map.y + offset.y;
    const top = bottom + map.height;
    // A map smaller than the view stays in its upper left corner.
    return {
      x: left > 0 ? -left : Math.max(0, Math.min(width - (left + map.width), -left)),
      y: top < height ? height - top : Math.min(0, Math.max(-bottom, height - top)),
    };
  }

  isOutOfBoundary(): boolean {
    return !isZero(this.getHowMuchOutOfBoundary());
  }

  private limit(offset: Point): Point {
    return sum(offset, this.getHowMuchOutOfBoundary(offset));
  }
}
