import { once } from '../once';

/** Calls back when the returned function is called, but never later than the given time. */
export function waitNoMore(milliseconds: number, callback: () => void): () => void {
  const finish = once(callback);
  const timeout = setTimeout(() => {
    console.log(`waitNoMore timeout: ${milliseconds}`);
    finish();
  }, milliseconds);
  return () => {
    clearTimeout(timeout);
    finish();
  };
}
