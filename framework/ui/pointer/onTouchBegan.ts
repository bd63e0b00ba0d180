/*
 * Passes the start of a touch to a handler, in the node's own coordinates. Visibility and bounds
 * decide whether the touch is taken. A time limit, kept per registration, then decides whether the
 * handler runs.
 */
import { type Listening, listenTouch, type Node, type Point } from '../../../engine';
import type { ClickOptions } from './onClick';
import { targetContainPoint } from './targetContainPoint';
import { throttles } from './throttles';
import { throttleTouches } from './throttleTouches';

export type TouchBeganOptions = Pick<ClickOptions, 'clickThrottle' | 'noThrottle' | 'swallowTouches'>;

/** Calls back as soon as a touch starts on the node. */
export function onTouchBegan(
  node: Node,
  handler: (point: Point) => void,
  { clickThrottle = throttles.CLICK_THROTTLE, noThrottle, swallowTouches = true }: TouchBeganOptions = {},
): Listening {
  const click = throttleTouches(noThrottle ? 0 : clickThrottle, handler);
  return listenTouch(node, {
    swallow: swallowTouches,
    onBegan(touch) {
      const point = node.convertToNodeSpace(touch.location);
      if (!node.isDisplayed() || !targetContainPoint(node, point)) return false;
      // A throttled touch is still taken, so with swallowing on it stays hidden from nodes behind.
      click(touch, point);
      return true;
    },
  });
}
