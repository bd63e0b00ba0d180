import { listenAllTouches, type Node, type Point, type Touch } from '../../../engine';
import { calcLongestRoll } from './calcLongestRoll';

/** A finger that stays longer while another one taps is resting. In milliseconds. */
const LONGEST_TAP = 700;

/**
 * Tells taps on a map or list from touches that aren't meant as such: those of two fingers that zoom the map, and a thumb
 * that rests on a button while another finger taps or scrolls.
 */
export class TapFilter {
  /** The fingers on the screen, each with the place where it rests. */
  private readonly places = new Map<Touch, Point>();
  private readonly disturbed = new WeakSet<Touch>();
  /** Start of the last touch. */
  private lastStart = 0;

  constructor(view: Node) {
    const end = ([touch]: readonly Touch[]) => this.places.delete(touch!);
    listenAllTouches(view, {
      onBegan: ([touch]) => this.begin(touch!),
      onMoved: ([touch]) => this.move(touch!),
      onEnded: end,
      onCancelled: end,
    });
  }

  private begin(touch: Touch): void {
    this.lastStart = touch.startTime;
    this.places.set(touch, touch.location);
    // Fingers that have dragged the map before can rest by now.
    for (const finger of this.places.keys()) this.places.set(finger, finger.location);
  }

  move(touch: Touch): void {
    const { location } = touch;
    const { x, y } = this.places.get(touch) ?? location;
    if (Math.max(Math.abs(location.x - x), Math.abs(location.y - y)) <= calcLongestRoll()) return;
    for (const finger of this.places.keys()) if (finger !== touch) this.disturbed.add(finger);
  }

  /** True when the end of the touch is no tap, because another finger has tapped or moved meanwhile. */
  isDisturbed(touch: Touch): boolean {
    const { startTime, time } = touch;
    return this.disturbed.has(touch) || (this.lastStart > startTime && time - startTime > LONGEST_TAP);
  }
}
