import type { Size } from '../../engine';

/**
 * Returns the page's size without a phone's keyboard, which can shrink the page while the player types. `before` is the
 * size at the last call.
 */
export function measurePage(before: Size): Size {
  const { innerWidth: width, innerHeight: height } = window;
  if (!(document.activeElement instanceof HTMLInputElement)) return { width, height };
  // A turned phone is as wide as it was high, apart from the browser's toolbars.
  const isTurned = Math.abs(width - before.height) < Math.abs(width - before.width);
  return { width, height: Math.max(height, isTurned ? before.width : before.height) };
}
