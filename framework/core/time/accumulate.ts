/** Combines all calls within `milliseconds` into one, at the end, with the arguments of the last call. */
export function accumulate<Args extends unknown[]>(
  milliseconds: number,
  run: (...args: Args) => void,
): (...args: Args) => void {
  let latest: Args | undefined;
  return (...args) => {
    if (!latest) {
      setTimeout(() => {
        const current = latest!;
        latest = undefined;
        run(...current);
      }, milliseconds);
    }
    latest = args;
  };
}
