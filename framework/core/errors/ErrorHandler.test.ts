import { afterEach, expect, test, vi } from 'vitest';
import { RestClient } from '../../data/RestClient';
import { makeServices } from '../../data/testing/makeServices';
import { quarvel } from '../../quarvel';
import { ErrorHandler } from './ErrorHandler';

afterEach(() => {
  vi.unstubAllGlobals();
});

test('at most one error an hour is sent, on one line and without the URL parameters', () => {
  const { config, eventLogger } = makeServices();
  quarvel.restClient = new RestClient();
  const page = new EventTarget();
  const post = vi.fn(async (_address: string, _request: { body: string }) => {});
  vi.stubGlobal('window', page);
  vi.stubGlobal('location', { hostname: 'games.example', href: '', search: '?auth_key=1' });
  vi.stubGlobal('navigator', { userAgent: 'a browser' });
  vi.stubGlobal('fetch', post);
  new ErrorHandler().install();
  const fail = () => {
    const error = new Error('broken');
    error.stack += ' at https://games.example/?auth_key=1:2:3';
    page.dispatchEvent(Object.assign(new Event('error'), { message: 'broken', lineno: 3, colno: 4, error }));
  };
  fail();
  // The build has no server URL yet.
  expect(post).not.toHaveBeenCalled();
  config.deployment = 'https://server.example';
  eventLogger.logEvent.mockClear();
  vi.advanceTimersByTime(60 * 60_000);
  fail();
  vi.advanceTimersByTime(50 * 60_000);
  fail();
  expect(post).toHaveBeenCalledOnce();
  const [address, { body }] = post.mock.calls[0]!;
  expect(address).toBe('https://server.example/log/');
  expect(body).toMatch(
    /Source: vestora - Name: hollowmere - .*a browser - Message: broken - Line: 3 - Column: 4 - Error/,
  );
  expect(body).toContain('https://games.example/:2:3');
  expect(body).not.toContain('\n');
  expect(eventLogger.logEvent).toHaveBeenCalledExactlyOnceWith('error_amount');
  vi.advanceTimersByTime(10 * 60_000);
  config.ignoredErrors = ['games.example'];
  fail();
  expect(post).toHaveBeenCalledOnce();
  config.ignoredErrors = [];
  fail();
  expect(post).toHaveBeenCalledTimes(2);
});
