import type { Touch } from '../../../engine';
import { calcLongestRoll } from '../scroll/calcLongestRoll';
import { pointerStyle } from './pointerStyle';

/**
 * True when a touch has moved too far for a tap: by more than `threshold` units, horizontal plus vertical, and farther
 * than a finger rolls. On small screens, a finger can roll by more units than the threshold.
 */
export function hasMoved(
  { location, startLocation }: Touch,
  threshold = pointerStyle.ignoreOnTouchMovedThreshold,
): boolean {
  const x = Math.abs(location.x - startLocation.x);
  const y = Math.abs(location.y - startLocation.y);
  return x + y > threshold && Math.max(x, y) > calcLongestRoll();
}
