/*
 * Exercises `resources` in a browser with spies on XMLHttpRequest, so that requests can be
 * counted, held back or made to fail. The `load` helper turns the callbacks into a promise for the
 * recorded fractions. The tests share one store that keeps what it has loaded, so each uses paths
 * of its own.
 */
import { expect, test, vi } from 'vitest';
import { type LoadError, resources } from '..';

const load = (items: Parameters<typeof resources.load>[0]) =>
  new Promise<number[]>((resolve, reject) => {
    const fractions: number[] = [];
    resources.load(items, {
      onProgress: (fraction) => fractions.push(fraction),
      onDone: () => resolve(fractions),
      onError: reject,
    });
  });

test('each file is requested once, and a loaded one is available synchronously', async () => {
  const request = vi.spyOn(XMLHttpRequest.prototype, 'send');
  // The empty record has no key and is never missing: two of three items are left, so progress
  // goes from 1 - 1/3 to 1. The second call joins the promise under way for package.json, hence
  // two requests.
  const [fractions] = await Promise.all([load(['/package.json', '/tsconfig.json?a', {}]), load(['/package.json'])]);
  expect(request).toHaveBeenCalledTimes(2);
  expect(fractions.at(-1)).toBe(1);
  expect(resources.get('/package.json')).toMatchObject({ name: expect.any(String) });
  const onDone = vi.fn();
  resources.load(['/package.json'], { onDone });
  expect(onDone).toHaveBeenCalledOnce();
  resources.release('/package.json');
  expect(resources.get('/package.json')).toBeUndefined();
});

test('a request without an answer is given up, unless other files still make progress', async () => {
  vi.useFakeTimers();
  const send = vi.spyOn(XMLHttpRequest.prototype, 'send').mockReturnValue();
  const onError = vi.fn();
  for (const path of ['/slow.json', '/silent.json']) resources.load([path], { onError });
  await vi.advanceTimersByTimeAsync(14_000);
  // Progress of one call moves the shared `lastByte` to 14 s. At 15 s both timers are therefore
  // set again, and they run out at 29 s.
  (send.mock.contexts[0] as XMLHttpRequest).dispatchEvent(new ProgressEvent('progress'));
  await vi.advanceTimersByTimeAsync(14_000);
  expect(onError).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1000);
  expect(onError).toHaveBeenCalledTimes(2);
  send.mockRestore();
  vi.useRealTimers();
});

test('a failed load is reported once, with its reason', async () => {
  // The test server answers every path with a page.
  vi.spyOn(XMLHttpRequest.prototype, 'status', 'get').mockReturnValue(404);
  const failures: LoadError[] = [];
  await new Promise<void>((resolve) => {
    resources.load(['/no/file.json', '/nor/this.json'], {
      onDone: () => failures.push(undefined as never),
      onError: (error) => {
        failures.push(error);
        // The pause gives the second file time to fail too, which would add an entry if it were
        // reported.
        setTimeout(resolve, 50);
      },
    });
  });
  expect(failures).toEqual([expect.objectContaining({ status: 404, path: expect.stringContaining('json') })]);
});
