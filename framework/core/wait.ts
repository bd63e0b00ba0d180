import { noop } from './noop';

/** Joins several signals: the callback runs with exactly the last of `count` calls, or at once when there is none. */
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
