import { beforeEach, expect, test, vi } from 'vitest';
import { NO_ACTION } from '../NO_ACTION';
import { ExecutorPool } from './ExecutorPool';
import { type Attempt, SuccessWait } from './SuccessWait';

beforeEach(() => {
  vi.useFakeTimers({ now: 1_000_000 });
  vi.spyOn(console, 'log').mockReturnValue();
});

test('ExecutorPool starts a limited number of tasks in an interval, and tasks without an action are free', () => {
  const pool = new ExecutorPool({ amount: 2, interval: '2 seconds', delay: '2 seconds' });
  const starts: number[] = [];
  pool.execute(() => NO_ACTION);
  for (let task = 0; task < 5; task++) pool.execute(() => starts.push((Date.now() - 1_000_000) / 1000));
  vi.advanceTimersByTime(10_000);
  expect(starts).toEqual([0, 0, 2, 2, 4]);
});

test('SuccessWait tries every 30 seconds until a success, a 404 or its end', () => {
  const attempts: Attempt[] = [];
  const callback = vi.fn();
  const wait = () => new SuccessWait((attempt) => attempts.push(attempt), callback);
  wait();
  attempts[0]!.onFailure({ status: 500 });
  vi.advanceTimersByTime(30_000);
  attempts[1]!.onSuccess();
  attempts[1]!.onSuccess();
  expect(callback).toHaveBeenCalledOnce();

  wait();
  attempts[2]!.onFailure({ status: 404 });
  const cancelled = wait();
  cancelled.cancel();
  attempts[3]!.onSuccess();
  vi.advanceTimersByTime(100_000);
  expect([attempts.length, callback.mock.calls.length]).toEqual([4, 1]);
});
