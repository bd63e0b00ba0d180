/*
 * Runs the page's report script against stubbed globals and checks the requests that it passes to
 * `fetch`. The script acts as soon as it is imported, so a test first sets up its page with
 * `open`, then moves the fake clock and looks at what `post` has recorded.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { Build } from '../framework/core/config/Config';

const post = vi.fn(async (_address: string, _request: { body: string }) => {});

beforeEach(() => {
  vi.useFakeTimers();
  // A cached module wouldn't run again, and the next page would get no reporter.
  vi.resetModules();
  post.mockClear();
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

async function open(ccConfig: Build, search = ''): Promise<Window> {
  const page = {} as Window;
  vi.stubGlobal('window', page);
  vi.stubGlobal('document', { ccConfig });
  vi.stubGlobal('location', { href: `https://page/${search}`, hostname: 'page', search });
  vi.stubGlobal('navigator', { userAgent: 'a browser' });
  vi.stubGlobal('fetch', post);
  // Must follow the stubs: the script reads `document.ccConfig` and installs its handlers during
  // the import.
  await import('./pageReports');
  return page;
}

const settings = { deployment: 'https://server' };

test.each([
  [{ source: 'vestora', settings }, '', undefined],
  [
    { source: 'android', isNative: true, settings },
    '',
    /^https:\/\/server\/hollowmere-rest\/timestart\/\d+\/3\/android$/,
  ],
  [{ settings }, '?logged_user_id=17_a-b&mob=true', /^\/hollowmere-rest\/timestart\/17_a-b\/3\/mobile_ok$/],
  [{ settings }, '?logged_user_id=../../admin/wipe%3f', /^\/hollowmere-rest\/timestart\/\d+\/3\/web_ok$/],
  [{ settings }, '?logged_user_id=%2e%2e/admin&a', /^\/hollowmere-rest\/timestart\/\d+\/3\/web_ok$/],
  [{ settings, hostMarks: { nk: 'page' } }, '', /^https:\/\/server\/hollowmere-rest\/timestart\/\d+\/3\/nk$/],
])('build %j at "%s" reports its loading time once, or not at all without a server', async (build, search, address) => {
  const page = await open(build, search);
  // Gives the 3 in the expected addresses. The minute after the save passes the 30-second limit
  // and shows that no second report follows.
  vi.advanceTimersByTime(3000);
  page.logTimeStart?.save();
  vi.advanceTimersByTime(60_000);
  expect(post).toHaveBeenCalledTimes(address ? 1 : 0);
  if (address) expect(post.mock.calls[0]![0]).toMatch(address);
});

test('a start that never ends reports its error and a long loading time', async () => {
  const page = await open({ source: 'yandex' }, '?auth_token=1');
  const error = Object.assign(new SyntaxError('new words'), { stack: 'at https://page/?auth_token=1:1:2' });
  const fail = () => page.onerror!('new words', 'game.js', 1, 2, error);
  fail();
  vi.advanceTimersByTime(5 * 60_000);
  fail();
  // Cuts out the random player number. Only the first match is replaced, so the loading time of
  // 10000 stays.
  const sent = post.mock.calls.map(([address, { body }]) => [address.replace(/\d{2,}\//, ''), body]);
  expect(sent).toEqual([
    [
      '/hollowmere-rest/log/',
      expect.stringMatching(
        / - BaseOnError - Message: new words - Line: 1 - Column: 2 - at https:\/\/page\/:1:2 - a browser $/,
      ),
    ],
    ['/hollowmere-rest/timestart/10000/yandex', '1'],
  ]);
  // The second error came after five minutes and was dropped. Now exactly six have passed since
  // the first, which is enough for another report: two logs and one loading time.
  vi.advanceTimersByTime(60_000);
  fail();
  expect(post).toHaveBeenCalledTimes(3);
});
