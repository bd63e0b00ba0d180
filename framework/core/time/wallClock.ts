// Waits use the wall clock, because they continue while the game is closed. A device's clock can be wrong and be
// corrected later, so a stored time may lie in the future. With these functions no wait takes longer than its full
// length.

/**
 * Returns the start of a wait; one in the future becomes now. Store the result, or the wait restarts with every start
 * of the game.
 */
export const readStart = (start: number): number => Math.min(start, Date.now());

/** Returns the milliseconds left of a wait of this length. */
export const calcTimeLeft = (start: number, duration: number): number =>
  Math.min(duration, Math.max(0, start + duration - Date.now()));

/** Returns true when at least `pause` milliseconds have passed since `last`. */
export function hasPaused(last: number | undefined, pause: number): boolean {
  const now = Date.now();
  return !last || last > now || last + pause <= now;
}
