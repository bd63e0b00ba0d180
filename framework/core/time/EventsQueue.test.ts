import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { EventsQueue } from './EventsQueue';

beforeEach(() => void vi.useFakeTimers({ now: 1_000_000 }));
afterEach(() => void vi.useRealTimers());

test('events leave the queue after its interval', () => {
  const queue = new EventsQueue('1 second');
  for (const age of [0, 500, 2000]) queue.add(Date.now() - age);
  expect([queue.size(), queue.first()]).toEqual([2, Date.now() - 500]);
});
