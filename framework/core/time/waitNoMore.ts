import { once } from '../once';

/** Returns a function that runs `callback`, which otherwise runs by itself after `milliseconds`. */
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
