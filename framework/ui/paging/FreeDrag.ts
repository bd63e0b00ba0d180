import { easeOut, type Point, type Touch } from '../../../engine';
import { SIZES } from '../../core/styles/SIZES';
import { TouchTrail } from '../scroll/TouchTrail';
import type { PagingScrollView, StripDrag } from './PagingScrollView';
import { pagingScrollStyle } from './pagingStyle';

/** A finger that rests this long before its release doesn't throw the strip. */
const RESTING_SECONDS = 0.2;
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
  private looksAside?: boolean;

  constructor(private readonly strip: PagingScrollView) {}

  press(touch: Touch): boolean {
    const { strip } = this;
    strip.stop();
    this.start = strip.convertToNodeSpace(touch.location);
    this.base = strip.position;
    this.looksAside = undefined;
    this.trail.start(touch.time);
    return true;
  }

  move(touch: Touch): void {
    const { strip, start, base } = this;
    const place = strip.convertToNodeSpace(touch.location);
    const way = { x: place.x - start.x, y: place.y - start.y };
    this.looksAside ??= this.decide(way);
    if (this.looksAside) {
      const reach = (SIZES.SCENE_MAX_WIDTH - strip.width) / 2;
      strip.container.x = Math.min(reach, Math.max(-reach, way.x));
      return;
    }
    const before = strip.position;
    strip.dragTo(base + way[strip.axis], base);
    this.trail.add({ x: strip.position - before, y: 0 }, touch.time);
  }

  release(touch: Touch): void {
    const { strip } = this;
    if (this.looksAside) {
      strip.glideTo(strip.position, RETURN_SECONDS, { easing: easeOut(3) });
      return;
    }
    this.trail.add({ x: 0, y: 0 }, touch.time);
    const unitsPerSecond = this.trail.getVelocity({ restingTime: RESTING_SECONDS }).x;
    const speed = Math.min(MAX_SPEED, Math.max(-MAX_SPEED, Math.round(unitsPerSecond / 500)));
    if (!speed) {
      strip.isMoving = false;
      return;
    }
    const target = strip.limit(strip.position + speed * pagingScrollStyle.scrollInertia);
    strip.glideTo(target, Math.max(0.5, Math.sqrt(Math.abs(speed)) / 2), { easing: easeOut(2) });
  }

  /** Returns undefined while the finger has hardly moved. */
  private decide({ x, y }: Point): boolean | undefined {
    const { strip } = this;
    if (strip.axis === 'x' || strip.isStraight || strip.width >= SIZES.SCENE_MAX_WIDTH) return false;
    if (Math.max(Math.abs(x), Math.abs(y)) <= DIRECTION_THRESHOLD * strip.pageSize) return undefined;
    return Math.abs(x) > 2 * Math.abs(y);
  }
}
