import { director, listenTouch, type Node } from '../../../engine';
import { readTouchClock } from '../pointer/readTouchClock';
import { FIRST } from './swallowSecondTap';

/**
 * Keeps touches away from a new window until `pauseMs` after its first frame. Otherwise the second tap of a double tap
 * would press a button that the player hasn't seen yet.
 */
export function swallowEarlyTap(window: Node, pauseMs: number): void {
  if (pauseMs === 0) return;
  let end = Number.POSITIVE_INFINITY;
  const listening = listenTouch(FIRST, { onBegan: ({ time }) => time < end });
  window.registerCleanupCallback(() => listening.remove());
  const { totalFrames } = director;
  const stopWatching = director.onAfterUpdate(() => {
    // The listener is called before a frame is drawn: the window is on the screen from the next call on.
    if (director.totalFrames === totalFrames) return;
    stopWatching();
    end = readTouchClock() + pauseMs;
  });
}
