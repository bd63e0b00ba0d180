/** Wraps a function so that only its first call has an effect. */
export function once<Args extends unknown[]>(run: (...args: Args) => void): (...args: Args) => void {
  let called = false;
  return (...args) => {
    if (called) return;
    called = true;
    run(...args);
  };
}
