import { afterEach, expect, test, vi } from 'vitest';
import { quarvel } from '../quarvel';
import { makeServices } from './testing/makeServices';
import { VersionChecker } from './VersionChecker';

afterEach(() => {
  vi.unstubAllGlobals();
});

/** Creates the checker on a platform with a game server. `versionFile` is the response for version.json. */
function openPage(versionFile: () => Promise<unknown>): VersionChecker {
  makeServices();
  Object.assign(quarvel.config, { source: 'facebook', isNative: false });
  quarvel.flags.norest = false;
  vi.stubGlobal('location', { hostname: 'games.example', pathname: '/merge/index.html' });
  vi.stubGlobal('fetch', vi.fn(versionFile));
  vi.spyOn(console, 'log').mockReturnValue();
  return new VersionChecker();
}

test('loadClientVersion calls back after success, failure and timeout, and without a server', async () => {
  const ask = (checker: VersionChecker) => new Promise<void>((resolve) => checker.loadClientVersion(resolve));
  const newer = openPage(async () => ({ json: async () => ({ version: '2.0.0' }) }));
  await ask(newer);
  expect(fetch).toHaveBeenCalledWith('/merge/version.json', expect.anything());
  expect([newer.isNewClientVersionAvailable(), newer.isClientVersionActual()]).toEqual([true, false]);

  const unknown = openPage(() => Promise.reject(new Error('offline')));
  await ask(unknown);
  expect([unknown.isNewClientVersionAvailable(), unknown.isClientVersionActual()]).toEqual([false, false]);

  const slow = openPage(() => new Promise(() => {}));
  const answer = ask(slow);
  vi.advanceTimersByTime(10_000);
  await answer;
  expect(slow.isClientVersionActual()).toBe(false);

  const alone = openPage(() => new Promise(() => {}));
  quarvel.flags.norest = true;
  await ask(alone);
  expect(alone.isClientVersionActual()).toBe(true);
});

test.each([
  [undefined, false],
  ['1.300.0', false],
  ['2.0.0', true],
])('with version %s on the server an update is required: %s', (serverVersion, needed) => {
  makeServices();
  const checker = new VersionChecker();
  checker.serverVersion = serverVersion;
  expect(checker.needUpdate()).toBe(needed);
});
