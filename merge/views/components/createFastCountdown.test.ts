import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createFastCountdown } from './createFastCountdown';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('a fast countdown runs evenly, and calls back at the end even when its view was removed', () => {
  const onFinish = vi.fn();
  const countdown = createFastCountdown({ timeLeft: 60_000, amount: 50_000, duration: 1250, onFinish });
  const shown: number[] = [];
  countdown.onSecond = (left) => shown.push(left);
  vi.advanceTimersByTime(625);
  expect(shown).toHaveLength(12);
  expect(countdown.getTimeLeft()).toBe(36_000);
  countdown.remove();
  vi.advanceTimersByTime(625);
  expect(shown).toHaveLength(12);
  expect(countdown.getTimeLeft()).toBe(10_000);
  expect(onFinish).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1000);
  expect(onFinish).toHaveBeenCalledOnce();
});
