import { noop } from './noop';

/** Returns a function that runs `callback` on its `count`-th call. With a count of 0 the callback runs at once. */
export function wait(count: number, callback: () => void): () => void {
  if (count === 0) {
    callback();
    return noop;
  }
  let left = count;
  return () => {
    left--;
    if (left === 0) callback();
  };
}
