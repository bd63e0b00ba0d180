import { type Listening, listenTouch, type Node, type Point } from '../../../engine';
import { throttle } from '../../core/time/throttle';
import type { ClickOptions } from './onClick';
import { targetContainPoint } from './targetContainPoint';
import { throttles } from './throttles';

export type TouchBeganOptions = Pick<ClickOptions, 'clickThrottle' | 'noThrottle' | 'swallowTouches'>;

/** Calls back as soon as a touch starts on the node. */
export function onTouchBegan(
  node: Node,
  handler: (point: Point) => void,
  { clickThrottle = throttles.CLICK_THROTTLE, noThrottle, swallowTouches = true }: TouchBeganOptions = {},
): Listening {
  const touch = noThrottle ? handler : throttle(clickThrottle, handler);
  return listenTouch(node, {
    swallow: swallowTouches,
    onBegan({ location }) {
      const point = node.convertToNodeSpace(location);
      if (!node.isDisplayed() || !targetContainPoint(node, point)) return false;
      touch(point);
      return true;
    },
  });
}
