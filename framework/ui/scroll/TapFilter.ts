import { listenAllTouches, type Node, type Point, type Touch } from '../../../engine';

/** Distance, horizontal plus vertical, by which a finger may roll while it taps or rests. */
const LONGEST_ROLL = 25;

/**
 * Tells taps on a map or list from touches that aren't meant as such: those of two fingers that zoom the map, and a thumb
 * that rests on a button while another finger scrolls.
 */
export class TapFilter {
  /** The fingers on the screen, each with the place where it rests. */
  private readonly places = new Map<Touch, Point>();
  private readonly disturbed = new WeakSet<Touch>();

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
    this.places.set(touch, touch.location);
    // Fingers that have dragged the map before can rest by now.
    for (const finger of this.places.keys()) this.places.set(finger, finger.location);
  }

  move(touch: Touch): void {
    const { location } = touch;
    const { x, y } = this.places.get(touch) ?? location;
    if (this.places.size < 2 || Math.abs(location.x - x) + Math.abs(location.y - y) <= LONGEST_ROLL) return;
    for (const finger of this.places.keys()) this.disturbed.add(finger);
  }

  /** True when the end of the touch is no tap, because another finger has moved too. */
  isDisturbed(touch: Touch): boolean {
    return this.disturbed.has(touch);
  }
}
