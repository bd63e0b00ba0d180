/*
 * Checks which pages count as the return from a payment or login window, and what they do for the
 * waiting game. `openPage` builds a fake page with its opener and parent, stubs the globals and
 * ends the leg if there is one. The tests compare its answer and the calls of the shared mocks,
 * which are cleared after each test.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { endReturnLeg, isReturnLeg } from './returnLeg';

const OURS = 'https://games.example/';
const PLATFORM = 'https://platform.example/';

const post = vi.fn();
const close = vi.fn();

/** A fake window. Reading the location of a page on another host throws, as in a browser. */
function holding(address: string) {
  const window = { postMessage: post, document: { getElementById: () => null } };
  return Object.defineProperty(window, 'location', {
    get() {
      if (address !== OURS) throw new Error('Blocked');
      return { host: new URL(address).host };
    },
  });
}

/** Asks twice, like the start. A page outside of a frame is its own parent. */
function openPage(query: string, { opener, parent }: { opener?: string; parent?: string } = {}): boolean {
  const { href, search, host } = new URL(query, OURS);
  const page = Object.assign(holding(OURS), { opener: opener && holding(opener), close });
  // A second step, because the page must exist before it can be its own parent.
  Object.assign(page, { parent: parent ? holding(parent) : page });
  vi.stubGlobal('location', { href, search, host });
  vi.stubGlobal('document', { getElementById: () => null });
  vi.stubGlobal('window', page);
  vi.spyOn(console, 'log').mockReturnValue();
  // The answer must not be used up by asking: a different second one would make the result false.
  const isLeg = isReturnLeg() && isReturnLeg();
  if (isLeg) endReturnLeg();
  return isLeg;
}

afterEach(() => {
  vi.unstubAllGlobals();
  vi.clearAllMocks();
});

test.each([
  { query: '?logged_user_id=7', returns: false },
  { query: '?logged_user_id=7&mob=true', returns: false },
  { query: '?logged_user_id=7&mob=true&custom_args=payment%3D12%3Dok', returns: false },
  { query: '?logged_user_id=7&mob=true', parent: OURS, returns: true },
  { query: '?logged_user_id=7&mob=true', parent: PLATFORM, returns: false },
  { query: '?logged_user_id=7&mob=true', opener: PLATFORM, returns: false },
  { query: '?logged_user_id=7&mob=true', opener: OURS, parent: PLATFORM, returns: true },
])('a page with $query in $parent, opened by $opener, returns $returns', ({ query, returns, ...windows }) => {
  expect(openPage(query, windows)).toBe(returns);
  // A leg in a frame without an opener returns true but closes nothing.
  expect(close.mock.calls).toHaveLength(returns && windows.opener ? 1 : 0);
});

test('a payment’s result is posted once to the opener and once to the game’s frame', () => {
  const query = '?logged_user_id=7&mob=true&custom_args=payment%3D12%3Dok';
  expect(openPage(query, { opener: OURS })).toBe(true);
  // The argument decodes to `payment=12=ok` and is split at the equals signs. This page is its own
  // parent, so the second message goes through its own `postMessage`.
  expect(post.mock.calls).toEqual([
    ['["payment","12","ok"]', '*'],
    ['["payment","12","ok"]', '*'],
  ]);
  expect(close).toHaveBeenCalledOnce();
});
