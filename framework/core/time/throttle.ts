/** Runs at once, then drops further calls until the time has passed. */
export function throttle<Args extends unknown[]>(
  milliseconds: number,
  run: (...args: Args) => void,
): (...args: Args) => void {
  let lastRun = Number.NEGATIVE_INFINITY;
  return (...args) => {
    const now = Date.now();
    // After the clock was set back, `lastRun` lies in the future: run again instead of waiting for it.
    if (now >= lastRun && now - lastRun < milliseconds) return;
    lastRun = now;
    run(...args);
  };
}
