/** Runs at once and then drops further calls until the time has passed. */
export function throttle<Args extends unknown[]>(
  milliseconds: number,
  run: (...args: Args) => void,
): (...args: Args) => void {
  let lastRun = Number.NEGATIVE_INFINITY;
  return (...args) => {
    const now = Date.now();
    // A clock that was set back must not close the window for long.
    if (now >= lastRun && now - lastRun < milliseconds) return;
    lastRun = now;
    run(...args);
  };
}
