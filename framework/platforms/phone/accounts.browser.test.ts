import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ReportStream } from '../../core/errors/ReportStream';
import { quarvel } from '../../quarvel';
import type { SocialUser } from '../../social/Social';
import { SocialManager } from '../../social/SocialManager';
import { NativeReview } from '../../windows/NativeReview';
import { platform } from '.';
import { type Mood, moods, type System } from './testing/FakeApp';
import { openApp } from './testing/openApp';

const systems = ['Android', 'iPhone'] as const;
const codes = { Android: 'androidsocial', iPhone: 'applesocial' };
/** After this time the game has started, whatever the app did. */
const LONGEST_WAIT = 20_000;

async function start(system: System, mood: Mood, { id = '__1', hasServer = true } = {}) {
  const app = await openApp(system, 'serves');
  app.mood = mood;
  quarvel.config.source = system === 'Android' ? 'android' : 'ios';
  Object.assign(quarvel, { user: { id, haveTmpId: () => id.startsWith('__') } });
  quarvel.flags.norest = !hasServer;
  if (hasServer)
    vi.mocked(quarvel.restClient.get).mockImplementation((_path, onSuccess) => onSuccess?.({ name: 'Ann' }));
  quarvel.social = platform.createSocial!();
  const onReady = vi.fn();
  quarvel.social.initialize(onReady);
  await vi.advanceTimersByTimeAsync(LONGEST_WAIT);
  expect(onReady).toHaveBeenCalledOnce();
  return app;
}

/** Returns the result that a request calls back with; empty if it never does. */
async function hear(ask: (answer: (...result: unknown[]) => void) => void): Promise<unknown[]> {
  const answer = vi.fn();
  ask(answer);
  await vi.advanceTimersByTimeAsync(LONGEST_WAIT);
  return answer.mock.calls.flat();
}

beforeEach(() => {
  vi.spyOn(console, 'log').mockReturnValue();
  vi.spyOn(ReportStream, 'send').mockReturnValue();
  vi.spyOn(SocialManager, 'onLogin').mockReturnValue();
  vi.spyOn(SocialManager, 'onFailedLogin').mockReturnValue();
  vi.mocked(SocialManager.onLogin).mockClear();
});
afterEach(() => void vi.unstubAllGlobals());

test.each(systems)("the %s account has the player's name, and the token is never logged", async (system) => {
  await start(system, 'serves');
  const { social } = quarvel;
  expect([social.getCode(), social.isLoggedIn(), social.getAccessToken()]).toEqual([codes[system], true, 'secret']);
  expect(social.getUserID()).toBe(system === 'Android' ? 'android_17' : 'apple_17');
  const [user] = await hear((answer) => social.aboutMe(answer));
  expect((user as SocialUser).first_name).toBe('Ann');
  expect(JSON.stringify(vi.mocked(console.log).mock.calls)).not.toContain('secret');
});

test.each(systems)('on the %s, the account of a successful login replaces the chooser', async (system) => {
  const app = await start(system, 'refuses');
  const chooser = quarvel.social;
  expect([chooser.getCodes(), chooser.isLoggedIn()]).toEqual([[codes[system]], false]);
  const login = (answer: (result: string) => void) =>
    quarvel.social.login(
      () => answer('in'),
      () => answer('failed'),
      { source: codes[system] },
    );
  expect(await hear(login)).toEqual(['failed']);
  app.mood = 'breaks';
  expect(await hear(login)).toEqual(['failed']);
  app.mood = 'is silent';
  expect([await hear(login), quarvel.social === chooser]).toEqual([[], true]);
  app.mood = 'serves';
  expect(await hear(login)).toEqual(['in']);
  expect([quarvel.social.getCode(), quarvel.social.isLoggedIn()]).toEqual([codes[system], true]);
  expect(quarvel.social).not.toBe(chooser);
  expect(SocialManager.onLogin).toHaveBeenCalledOnce();
});

test('login with an Apple account works without a server', async () => {
  const app = await start('iPhone', 'refuses', { hasServer: false });
  app.mood = 'serves';
  expect(await hear((answer) => quarvel.social.login(answer, undefined, { source: codes.iPhone }))).toEqual([]);
  expect([quarvel.social.getUserID(), quarvel.social.isLoggedIn()]).toEqual(['apple_17', true]);
  expect(SocialManager.onLogin).toHaveBeenCalledOnce();
});

test.each(moods.slice(1))('when the app %s, a player with an account starts logged out', async (mood) => {
  await start('Android', mood, { id: 'android_17' });
  expect([quarvel.social.getCodes(), quarvel.social.isLoggedIn()]).toEqual([['androidsocial'], false]);
});

test.each(systems)('inviteFriends opens the share sheet of the %s and returns its result', async (system) => {
  const app = await start(system, 'serves');
  const invite = (answer: (code: number) => void) =>
    quarvel.social.inviteFriends({ title: 'Play', message: 'Come!' }, answer);
  expect(await hear(invite)).toEqual([0]);
  const [name, invitation] = app.calls.at(-1)!;
  expect(name).toBe(`${system === 'Android' ? 'MessagesPlugin' : 'messages'}.sendMessageAllVariants`);
  expect(system === 'Android' ? JSON.parse(String(invitation)) : invitation).toMatchObject({
    title: 'Play',
    message: 'Come!',
    link: '/res/applink.html',
  });
  app.mood = 'refuses';
  expect(await hear(invite)).toEqual([1]);
});

test.each([
  ['serves', ['ok']],
  ['refuses', ['closed']],
  ['breaks', ['error']],
] as const)('a shop that %s says how its question ended', async (mood, result) => {
  await start('Android', mood);
  expect(await hear(NativeReview.requestReview)).toEqual(result);
});
