import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { throttle } from './throttle';
import { timeredThrottle } from './timeredThrottle';

beforeEach(() => void vi.useFakeTimers({ now: 1_000_000 }));
afterEach(() => void vi.useRealTimers());

test('throttle drops calls that come too soon, timeredThrottle delays them', () => {
  const ran: string[] = [];
  const dropping = throttle(500, (name: string) => ran.push(name));
  const postponing = timeredThrottle(300, (name: string) => ran.push(name), Date.now());
  for (const name of ['a', 'b', 'c', 'd']) {
    dropping(name);
    postponing(name.toUpperCase());
    vi.advanceTimersByTime(200);
  }
  vi.advanceTimersByTime(1000);
  expect(ran).toEqual(['a', 'B', 'C', 'd', 'D']);
});
