import { afterEach, expect, test, vi } from 'vitest';
import { UserStatus } from './UserStatus';

afterEach(() => void vi.useRealTimers());

test('the idle events fire every 10 and 20 seconds without a touch, and not while the player acts', () => {
  vi.useFakeTimers();
  const status = new UserStatus();
  const log: string[] = [];
  for (const event of ['inactive_very_short', 'inactive_short', 'inactive_long'] as const)
    status.on(event, () => log.push(event));
  vi.advanceTimersByTime(25000);
  expect(log.sort()).toEqual(['inactive_short', 'inactive_very_short', 'inactive_very_short']);
  status.reportUserAction();
  vi.advanceTimersByTime(9000);
  status.clear();
  vi.advanceTimersByTime(99000);
  expect(log).toHaveLength(3);
});
