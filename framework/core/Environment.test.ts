import { expect, test, vi } from 'vitest';
import { quarvel } from '../quarvel';
import { Environment } from './Environment';
import { appVisibility } from './platform/appVisibility';
import { whenShow } from './whenShow';

test('callbacks wait while the page is hidden and run once it stays visible', () => {
  vi.useFakeTimers();
  quarvel.user = { episode: 0, level: 3 } as typeof quarvel.user;
  quarvel.environment = new Environment();
  const seen: string[] = [];
  const show = whenShow((name: string) => seen.push(name));
  show('at once');
  appVisibility.setHidden(true);
  show('first');
  show('second');
  appVisibility.setHidden(false);
  vi.advanceTimersByTime(200);
  appVisibility.setHidden(true);
  vi.advanceTimersByTime(1000);
  expect(seen).toEqual(['at once']);
  appVisibility.setHidden(false);
  vi.advanceTimersByTime(300);
  expect(seen).toEqual(['at once', 'first', 'second']);
});
