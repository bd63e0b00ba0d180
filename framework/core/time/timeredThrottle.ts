/** Like `throttle`, but a call that comes too soon runs at the end of the interval instead of being dropped. */
export function timeredThrottle<Args extends unknown[]>(
  milliseconds: number,
  run: (...args: Args) => void,
  start = Number.NEGATIVE_INFINITY,
): (...args: Args) => void {
  let lastRun = start;
  let postponed: Args | undefined;
  const runNow = (args: Args) => {
    postponed = undefined;
    lastRun = Date.now();
    run(...args);
  };
  return (...args) => {
    const left = Math.min(milliseconds, lastRun + milliseconds - Date.now());
    if (postponed) postponed = args;
    else if (left <= 0) runNow(args);
    else {
      postponed = args;
      setTimeout(() => runNow(postponed!), left);
    }
  };
}
