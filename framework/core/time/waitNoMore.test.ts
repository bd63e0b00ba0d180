import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { waitNoMore } from './waitNoMore';

beforeEach(() => void vi.useFakeTimers({ now: 1_000_000 }));
afterEach(() => void vi.useRealTimers());

test('waitNoMore calls back once, even when it is called after the timeout', () => {
  const onEnd = vi.fn();
  waitNoMore(3000, onEnd)();
  const late = waitNoMore(3000, onEnd);
  vi.advanceTimersByTime(5000);
  late();
  expect(onEnd).toHaveBeenCalledTimes(2);
});
