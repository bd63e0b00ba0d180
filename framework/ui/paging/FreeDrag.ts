import { easeOut, type Point, type Touch } from '../../../engine';
import { SIZES } from '../../core/styles/SIZES';
import { TouchTrail } from '../scroll/TouchTrail';
import type { PagingScrollView, StripDrag } from './PagingScrollView';
import { pagingScrollStyle } from './pagingStyle';

/** A finger that rests longer before its release doesn't throw the strip. */
const RESTING_MS = 200;
const MAX_SPEED = 5;
/** Length of the drag after which its direction is decided, as a fraction of a page. */
const DIRECTION_THRESHOLD = 0.01;
const RETURN_SECONDS = 0.5;

/**
 * Drags and throws a strip. On screens narrower than a vertical strip, the player can also push it aside for a look at
 * its edges; it returns by itself.
 */
export class FreeDrag implements StripDrag {
  private readonly trail = new TouchTrail();
  private start: Point = { x: 0, y: 0 };
  private base = 0;
  /** Distance by which the strip was already pushed aside when the touch began. */
  private aside = 0;
  private looksAside?: boolean;
  private lastMove = 0;

  constructor(private readonly strip: PagingScrollView) {}

  press(touch: Touch): boolean {
    const { strip } = this;
    strip.stop();
    this.start = strip.convertToNodeSpace(touch.location);
    this.base = strip.position;
    this.aside = strip.axis === 'y' ? strip.container.x : 0;
    this.looksAside = undefined;
    this.lastMove = touch.time;
    this.trail.start(touch.time);
    return true;
  }

  move(touch: Touch): void {
    const { strip, start, base } = this;
    this.lastMove = touch.time;
    const place = strip.convertToNodeSpace(touch.location);
    const way = { x: place.x - start.x, y: place.y - start.y };
    this.looksAside ??= this.decide(way);
    if (this.looksAside) {
      const reach = (SIZES.SCENE_MAX_WIDTH - strip.width) / 2;
      strip.container.x = Math.min(reach, Math.max(-reach, this.aside + way.x));
      return;
    }
    const before = strip.position;
    strip.dragTo(base + way[strip.axis], base);
    this.trail.add({ x: strip.position - before, y: 0 }, touch.time);
  }

  release(touch: Touch): void {
    const { strip } = this;
    const speed = this.findSpeed(touch);
    if (!speed) {
      const isAside = strip.axis === 'y' && strip.container.x !== 0;
      if (isAside) strip.glideTo(strip.position, RETURN_SECONDS, { easing: easeOut(3) });
      else strip.isMoving = false;
      return;
    }
    const target = strip.limit(strip.position + speed * pagingScrollStyle.scrollInertia);
    strip.glideTo(target, Math.max(0.5, Math.sqrt(Math.abs(speed)) / 2), { easing: easeOut(2) });
  }

  /** Returns the speed of a throw in steps of 500 units per second; 0 when the strip stays where it is. */
  private findSpeed(touch: Touch): number {
    if (this.looksAside || touch.time - this.lastMove > RESTING_MS) return 0;
    this.trail.add({ x: 0, y: 0 }, touch.time);
    const { x } = this.trail.getVelocity({ restingTime: Number.POSITIVE_INFINITY });
    return Math.min(MAX_SPEED, Math.max(-MAX_SPEED, Math.round(x / 500)));
  }

  /** Returns undefined while the finger has hardly moved. */
  private decide({ x, y }: Point): boolean | undefined {
    const { strip } = this;
    if (strip.axis === 'x' || strip.isStraight || strip.width >= SIZES.SCENE_MAX_WIDTH) return false;
    if (Math.max(Math.abs(x), Math.abs(y)) <= DIRECTION_THRESHOLD * strip.pageSize) return undefined;
    return Math.abs(x) > 2 * Math.abs(y);
  }
}
