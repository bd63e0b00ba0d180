import type { Point, Touch } from '../../../engine';

/**
 * Drops touches that come too soon after a handled one. Compares when the finger touched the screen: a slow device can
 * pass on the second tap of a double tap a second later.
 */
export function throttleTouches(
  milliseconds: number,
  handler: (point: Point) => void,
): (touch: Touch, point: Point) => void {
  let lastTime = Number.NEGATIVE_INFINITY;
  return ({ time }, point) => {
    if (time - lastTime < milliseconds) return;
    lastTime = time;
    handler(point);
  };
}
