export const TIMED_OUT = new Error('no answer in time');

/** Passes a promise on, but rejects with `TIMED_OUT` when it takes longer than the given milliseconds. */
export function withTimeLimit<T>(promise: Promise<T>, milliseconds: number): Promise<T> {
  return new Promise((resolve, reject) => {
    const timeout = setTimeout(reject, milliseconds, TIMED_OUT);
    promise.then(resolve, reject).finally(() => clearTimeout(timeout));
  });
}
