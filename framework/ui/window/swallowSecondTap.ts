import { listenTouch, type Node } from '../../../engine';
import { readTouchClock } from '../pointer/readTouchClock';

/** Priority before all nodes. */
export const FIRST = -1;
/** Longest time in which a busy device passes on a touch. */
const LATEST_TOUCH_MS = 5000;

/**
 * Keeps touches away from everything behind a closing window until `pauseMs` after it has closed. Otherwise the second
 * tap of a double tap would reach the scene or the next window.
 */
export function swallowSecondTap(window: Node, pauseMs: number): void {
  // A window of an earlier scene may never finish its closing animation, and would keep all touches for ever.
  if (pauseMs === 0 || !window.running) return;
  let isClosed = false;
  let end = readTouchClock() + pauseMs;
  // A window can be hidden long before it has closed, while rewards fly to the island.
  const listening = listenTouch(FIRST, { onBegan: ({ time }) => time < end || (!isClosed && window.visible) });
  window.registerCleanupCallback(() => {
    isClosed = true;
    end = readTouchClock() + pauseMs;
    setTimeout(() => listening.remove(), LATEST_TOUCH_MS);
  });
}
