/** Runs `work`, which may return a promise, without its `console.log` output. */
export function silently<T>(work: () => T): T {
  const { log } = console;
  const restore = () => {
    console.log = log;
  };
  console.log = () => {};
  try {
    const result = work();
    if (result instanceof Promise) return result.finally(restore) as T;
    restore();
    return result;
  } catch (error) {
    restore();
    throw error;
  }
}
