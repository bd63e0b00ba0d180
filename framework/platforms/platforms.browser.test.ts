import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { Node } from '../../engine';
import { createConfig } from '../core/config/createConfig';
import { ReportStream } from '../core/errors/ReportStream';
import { noop } from '../core/noop';
import { appVisibility } from '../core/platform/appVisibility';
import { findSource } from '../core/platform/sources';
import { Resolution } from '../core/Resolution';
import { Flags } from '../data/Flags';
import { makeServices } from '../data/testing/makeServices';
import { quarvel } from '../quarvel';
import type { OnResult, SocialUser } from '../social/Social';
import { Social } from '../social/Social';
import { SocialManager } from '../social/SocialManager';
import type { MoneyProduct } from '../store/MoneyProducts';
import { WideMode } from '../ui/WideMode';
import { loadPlatform } from './loadPlatform';
import type { MobileFacebook } from './phone/MobileFacebook';
import { MobageClient } from './spMobage/MobageClient';
import { type FakeSdk, type Mood, silence } from './testing/FakeSdk';
import { fakeDraugiem } from './testing/fakeDraugiem';
import { fakeFacebook } from './testing/fakeFacebook';
import { fakeFotoStrana } from './testing/fakeFotoStrana';
import { fakeInstant } from './testing/fakeInstant';
import { fakeMailRu, fakeMobileMailRu } from './testing/fakeMailRu';
import { fakeMobileOk, fakeOk } from './testing/fakeOk';
import { fakeMobage, fakeNk } from './testing/fakeOpenSocial';
import { fakeAndroid, fakeIos } from './testing/fakePhone';
import { fakeSpMobage } from './testing/fakeSpMobage';
import { fakeMobileVk, fakeVk } from './testing/fakeVk';
import { fakeXsolla } from './testing/fakeXsolla';
import { fakeYandex } from './testing/fakeYandex';

/** Local starts load mock platforms instead. */
vi.mock('../core/platform/isLocalhost', () => ({ isLocalhost: () => false }));

const sdks: FakeSdk[] = [
  fakeFacebook,
  fakeInstant,
  fakeVk,
  fakeMobileVk,
  fakeOk,
  fakeMobileOk,
  fakeMailRu,
  fakeMobileMailRu,
  fakeMobage,
  fakeSpMobage,
  fakeNk,
  fakeFotoStrana,
  fakeDraugiem,
  fakeYandex,
  fakeXsolla,
  fakeAndroid,
  fakeIos,
];

/** Longest start: the time limit of the script plus that of the SDK, with a reserve. */
const LONGEST_WAIT = 180_000;

/** How the SDK's script loads. */
type Arrival = 'whole' | 'empty' | 'never' | 'refused';

/** Opens the game on a platform. The page gets the platform's globals together with the script. */
async function open(
  { source, build, query = '', isInPage, run }: FakeSdk,
  globals: object,
  arrival: Arrival = 'whole',
): Promise<void> {
  vi.spyOn(document.body, 'append').mockImplementation((script) => {
    const { onload, onerror } = script as HTMLScriptElement;
    if (arrival === 'whole') {
      Object.assign(globalThis, globals);
      run?.();
    }
    if (arrival === 'refused') onerror?.call(window, '');
    else if (arrival !== 'never') onload?.call(window, new Event('load'));
  });
  history.replaceState(null, '', query || '?');
  for (const [name, value] of Object.entries(globals)) vi.stubGlobal(name, isInPage ? value : undefined);
  const settings = { deployment: 'https://files' };
  const page = {
    projectName: 'hollowmere',
    version: '1',
    source,
    isNative: ['android', 'ios'].includes(source),
    platforms: build,
    settings,
    hosts: { vk: 'https://vk', draugiem: 'https://draugiem' },
  };
  quarvel.config = createConfig(page);
  quarvel.flags = new Flags();
  quarvel.social = SocialManager.create(await loadPlatform());
}

async function start(): Promise<number> {
  const onReady = vi.fn();
  quarvel.social.initialize(onReady);
  await vi.advanceTimersByTimeAsync(LONGEST_WAIT);
  return onReady.mock.calls.length;
}

/** Returns the result of a request. */
async function ask<T>(question: (onResult: OnResult<T>) => void): Promise<{ code?: number; answer?: T }> {
  const onResult = vi.fn<OnResult<T>>();
  question(onResult);
  await expect.poll(() => onResult).toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(0);
  expect(onResult).toHaveBeenCalledOnce();
  const [code, answer] = onResult.mock.calls[0] ?? [];
  return { code, answer };
}
const request = ({ friends: [friend = '2'] }: FakeSdk) =>
  ask((done) => quarvel.social.request({ to: [friend], message: 'Help!', title: 'Play', element: new Node() }, done));
const post = { name: 'Play', description: 'Come!', picture: '/share.png', vk: 'photo7' };
const share = () => ask((done) => quarvel.social.shareDialog(post, done));

beforeEach(() => {
  makeServices();
  Object.assign(quarvel, {
    wideMode: { mode: WideMode.VERTICAL },
    notification: { create: vi.fn() },
    metha: { display: vi.fn(), openWindow: vi.fn() },
    windows: { open: vi.fn() },
    user: { id: '__1', haveTmpId: () => true, on: noop },
    bundleLoader: { getJson: () => undefined, addBlockWindow: () => noop },
  });
  vi.stubGlobal('fetch', async () => new Response('picture'));
  vi.spyOn(Resolution, 'setupDesignResolution').mockReset().mockReturnValue();
  vi.spyOn(SocialManager, 'onLogin').mockReturnValue();
  vi.spyOn(console, 'log').mockReset().mockReturnValue();
});
afterEach(() => void vi.unstubAllGlobals());

const troubles: [trouble: string, arrival: Arrival, refuses: boolean][] = [
  ['refuses the game', 'whole', true],
  ['never answers', 'whole', false],
  ['does not come', 'refused', false],
  ['never comes', 'never', false],
  ['comes broken', 'empty', false],
];

describe.each(sdks)('$source', (sdk) => {
  test('identifies the player, lists friends, and sends requests and posts', async () => {
    const mood: Mood = { refuses: false, shown: [] };
    await open(sdk, sdk.createGlobals(mood));
    expect(await start()).toBe(1);
    const source = quarvel.social.getCode();
    await ask((done) => quarvel.social.login(() => done(0), undefined, { source }));
    // On phones the chosen account replaces the chooser.
    const { social } = quarvel;
    const { id, token } = sdk.player;
    expect([social.isLoggedIn(), social.getUserID(), social.getAccessToken()]).toEqual([true, id, token]);
    expect(social.getLocalStoragePreffix()).toBe(findSource().suffix ?? '');
    const friends = await ask<SocialUser[]>((done) => social.listFriends(done));
    expect(friends.answer?.map((friend) => friend.id)).toEqual(sdk.friends);
    const codes = [(await request(sdk)).code, (await share()).code];
    expect(codes.map((code) => code === Social.CODE_SUCCEED)).toEqual([Boolean(sdk.shown), Boolean(sdk.shown)]);
    expect(mood.shown).toEqual(sdk.shown ?? []);
    expect(JSON.stringify(vi.mocked(console.log).mock.calls)).not.toContain('secret');
    if (!sdk.shown?.length) return;
    mood.refuses = true;
    expect((await request(sdk)).code).not.toBe(Social.CODE_SUCCEED);
    expect((await share()).code).not.toBe(Social.CODE_SUCCEED);
  });

  test.each(sdk.isInPage ? troubles.slice(0, 2) : troubles)(
    'starts when the SDK %s, logged out unless the URL identifies the player',
    async (trouble, arrival, refuses) => {
      const isSilent = trouble === 'never answers';
      const globals = sdk.createGlobals({ refuses, isSilent, shown: [] });
      const silent = Object.fromEntries(Object.keys(globals).map((name) => [name, silence]));
      await open(sdk, isSilent ? silent : globals, arrival);
      expect(await start()).toBe(1);
      const { social } = quarvel;
      const isHarmless = sdk.harmless === 'all' || Boolean(sdk.harmless?.includes(trouble));
      expect(social.isLoggedIn()).toBe(isHarmless);
      if (isHarmless) {
        expect(social.getUserID()).toBe(sdk.player.id);
        // The start asks these of every player who is logged in.
        social.aboutMe(noop);
        social.listFriends(noop);
        return;
      }
      const onFailure = vi.fn();
      social.login(() => expect.unreachable(), onFailure, { source: social.getCode() });
      await vi.advanceTimersByTimeAsync(LONGEST_WAIT);
      // On phones the login dialog may still be open, and without an account there is nobody to ask.
      if (quarvel.config.isNative) return;
      expect(onFailure).toHaveBeenCalledOnce();
      if (arrival !== 'whole')
        expect(quarvel.notification.create).toHaveBeenCalledWith('messages:SocialManager.FailedLogging');
      expect([(await request(sdk)).code, (await share()).code]).not.toContain(Social.CODE_SUCCEED);
    },
  );
});

test.each([fakeVk, fakeMailRu, fakeFotoStrana])(
  '$source: without the SDK, players who are logged in by the URL read that nothing works',
  async (sdk) => {
    const report = vi.spyOn(ReportStream, 'send').mockReturnValue();
    await open(sdk, sdk.createGlobals({ refuses: false, shown: [] }), 'refused');
    const payments = (await loadPlatform())!.createPayments!();
    await start();
    const onFailure = vi.fn();
    payments.buy({ key: 'gold500', id: {}, image: '', price: 1 } as MoneyProduct, noop, onFailure);
    await expect.poll(() => onFailure).toHaveBeenCalledOnce();
    expect(quarvel.metha.openWindow).toHaveBeenCalledWith(
      { focus: 'ErrorWindow' },
      'ErrorWindow',
      'messages:InstantPayments.NotAvailable',
    );
    expect(report).not.toHaveBeenCalled();
    vi.mocked(quarvel.notification.create).mockClear();
    quarvel.social.sendRequest(['2', '3'], 'askLives');
    expect(vi.mocked(quarvel.notification.create).mock.calls).toEqual([['messages:SocialManager.FailedLogging']]);
  },
);

test("OK: the frame follows the page's height, and the layout is rebuilt only after a change", async () => {
  const { FAPI } = fakeOk.createGlobals({ refuses: false, shown: [] }) as { FAPI: { UI: object } };
  const setWindowSize = vi.fn();
  const answers = [900, 900, 500].map((innerHeight) => JSON.stringify({ innerHeight }));
  const getPageInfo = () =>
    (globalThis as unknown as { API_callback(...answer: unknown[]): void }).API_callback(
      'getPageInfo',
      'ok',
      answers.shift() ?? '{"innerHeight":500}',
    );
  await open(fakeOk, { FAPI: { ...FAPI, UI: { ...FAPI.UI, getPageInfo, setWindowSize } } });
  await start();
  expect(setWindowSize.mock.lastCall).toEqual([760, 600]);
  expect(vi.mocked(Resolution.setupDesignResolution).mock.calls).toEqual([[{ height: 825 }], [{ height: 600 }]]);
});

test("VK's reason for a refused post reaches the caller, and the console without the player's token", async () => {
  const { VK } = fakeVk.createGlobals({ refuses: false, shown: [] }) as { VK: object };
  const error = { error_code: 7, request_params: [{ key: 'access_token', value: 'secret' }] };
  const api = (_method: string, _parameters: object, callback: (answer: object) => void) => callback({ error });
  await open(fakeVk, { VK: { ...VK, api } });
  await start();
  expect(await share()).toEqual({ code: Social.CODE_CANCELLED, answer: error });
  const log = JSON.stringify(vi.mocked(console.log).mock.calls);
  expect(log).toContain('error_code');
  expect(log).not.toContain('secret');
});

test("VK: a tester's console is streamed even when the SDK fails", async () => {
  const enable = vi.fn();
  Object.assign(quarvel, { consoleStream: { enable } });
  const build = { vk: { ...fakeVk.build?.vk, testers: [fakeVk.player.id!] } };
  await open({ ...fakeVk, build }, {}, 'refused');
  await start();
  expect(enable).toHaveBeenCalled();
});

test('a dialog that fails to open counts as failed', async () => {
  const { FAPI } = fakeOk.createGlobals({ refuses: false, shown: [] }) as { FAPI: { UI: object } };
  await open(fakeOk, { FAPI: { ...FAPI, UI: { ...FAPI.UI, showNotification: undefined } } });
  await start();
  expect((await request(fakeOk)).code).toBe(Social.CODE_FAILED);
});

test('Instant Games: a dialog of the app that never ends blocks the game for a few seconds only', async () => {
  const { FBInstant } = fakeInstant.createGlobals({ refuses: false, shown: [] }) as { FBInstant: object };
  await open(fakeInstant, { FBInstant: { ...FBInstant, shareAsync: () => new Promise(() => {}) } });
  await start();
  const releaseFocus = vi.fn();
  quarvel.metha.display = ({ action }) => action!(releaseFocus);
  quarvel.social.shareDialog(post, noop);
  expect(releaseFocus).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(5000);
  expect(releaseFocus).toHaveBeenCalledOnce();
});

test('Mobage on phones starts over http, where crypto.randomUUID is missing', async () => {
  vi.stubGlobal('crypto', { getRandomValues: (bytes: Uint8Array) => bytes.fill(10) });
  const { source, build } = fakeSpMobage;
  quarvel.config = createConfig({ projectName: 'hollowmere', version: '1', source, platforms: build });
  expect(new MobageClient().state).toBe(`mobage-connect_${'0a'.repeat(8)}`);
});

test('Draugiem: a reloaded page logs in with the stored key, after its code was used', async () => {
  sessionStorage.clear();
  const globals = fakeDraugiem.createGlobals({ refuses: false, shown: [] });
  const { post } = quarvel.restClient;
  for (const visit of ['first', 'second']) {
    await open(fakeDraugiem, globals);
    await start();
    expect([visit, quarvel.social.getUserID(), quarvel.social.isLoggedIn()]).toEqual([visit, '1', true]);
    makeServices();
    quarvel.restClient.post = post;
  }
});

test('Facebook on the iPhone: requests and posts work when the app has missed the time limit of its start', async () => {
  const { webkit } = fakeIos.createGlobals({ refuses: false, shown: [] }) as {
    webkit: { messageHandlers: { facebook: { postMessage(message: { action: string }): void } } };
  };
  const { facebook } = webkit.messageHandlers;
  const { postMessage } = facebook;
  facebook.postMessage = (message) => {
    if (message.action !== 'init') postMessage(message);
  };
  await open(fakeIos, { webkit });
  await start();
  await ask((done) => quarvel.social.login(() => done(0), undefined, { source: 'facebook' }));
  expect([(await request(fakeIos)).code, (await share()).code]).toEqual([Social.CODE_SUCCEED, Social.CODE_SUCCEED]);
});

test('Facebook on Android: after an exception in the app, that request fails and later ones work', async () => {
  vi.spyOn(ReportStream, 'send').mockReturnValue();
  const { FacebookPlugin } = fakeAndroid.createGlobals({ refuses: false, shown: [] }) as { FacebookPlugin: object };
  const app = { ...FacebookPlugin };
  await open(fakeAndroid, { FacebookPlugin: app });
  await start();
  await ask((done) => quarvel.social.login(() => done(0), undefined, { source: 'facebook' }));
  const breaks = () => {
    throw new Error('Java exception was raised during method invocation');
  };
  const askAll = async () => [
    (await ask((done) => quarvel.social.listFriends(done))).code,
    (await request(fakeAndroid)).code,
    (await share()).code,
  ];
  Object.assign(app, { api: breaks, dialog: breaks, inviteFriendsWithInviteIds: breaks });
  expect(await askAll()).toEqual([Social.CODE_FAILED, Social.CODE_FAILED, Social.CODE_FAILED]);
  Object.assign(app, FacebookPlugin);
  expect(await askAll()).toEqual([Social.CODE_SUCCEED, Social.CODE_SUCCEED, Social.CODE_SUCCEED]);
});

test('Facebook on Android: an answer after a long time in the background reaches its own request', async () => {
  const { FacebookPlugin } = fakeAndroid.createGlobals({ refuses: false, shown: [] }) as { FacebookPlugin: object };
  const api = vi.fn();
  await open(fakeAndroid, { FacebookPlugin: { ...FacebookPlugin, api } });
  await start();
  await ask((done) => quarvel.social.login(() => done(0), undefined, { source: 'facebook' }));
  const onUser = vi.fn();
  quarvel.social.aboutUser('2', onUser);
  await vi.advanceTimersByTimeAsync(0);
  appVisibility.setHidden(true);
  await vi.advanceTimersByTimeAsync(60_000);
  appVisibility.setHidden(false);
  await vi.advanceTimersByTimeAsync(1000);
  (quarvel.social as MobileFacebook).onApi('api', '{"id":"2"}');
  await vi.advanceTimersByTimeAsync(0);
  expect(onUser).toHaveBeenCalledWith({ id: '2' });
});
