import { listenTouch, type Node } from '../../../engine';

/** Priority before all nodes. */
const FIRST = -1;

/**
 * Keeps touches away from everything behind a closing window until `pauseMs` after it has closed. Otherwise the second
 * tap of a double tap would reach the scene or the next window.
 */
export function swallowSecondTap(window: Node, pauseMs: number): void {
  // A window of an earlier scene may never finish its closing animation, and would keep all touches for ever.
  if (pauseMs === 0 || !window.running) return;
  let isPaused = true;
  const listening = listenTouch(FIRST, { onBegan: () => isPaused || window.visible });
  // A window can be hidden long before it has closed, while rewards fly to the island.
  setTimeout(() => {
    isPaused = false;
  }, pauseMs);
  window.registerCleanupCallback(() => {
    isPaused = true;
    setTimeout(() => listening.remove(), pauseMs);
  });
}
