// Waits go by the wall clock, since they go on while the game is closed. But clocks are wrong now and then, and are set
// right again: a stored time may lie ahead. Asked in these ways, no wait ever takes longer than its full length.

/** When something began; what lies ahead begins now. Store it again, or it begins anew with each start of the game. */
export const readStart = (start: number): number => Math.min(start, Date.now());

/** Milliseconds that a wait of this length still takes. */
export const calcTimeLeft = (start: number, duration: number): number =>
  Math.min(duration, Math.max(0, start + duration - Date.now()));

/** Whether it is so long since the last time that it may happen again. */
export function hasPaused(last: number | undefined, pause: number): boolean {
  const now = Date.now();
  return !last || last > now || last + pause <= now;
}
