import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import type { AdsPlugin } from '../ads/AdsPlugin';
import { PluginAdsManager } from '../ads/PluginAdsManager';
import { makeServices } from '../data/testing/makeServices';
import { quarvel } from '../quarvel';
import { WideMode } from '../ui/WideMode';
import { fakeAds, type Outcome } from './testing/fakeAds';
import { VideoAds } from './VideoAds';

const SECOND = 1000;
const onWatched = vi.fn();
const unblock = vi.fn();
/** True while the game is muted for an advert. */
let isMuted = false;

/** Starts the adverts of a platform, and waits until one has loaded. */
async function start({ plugin, social = {}, globals = {} }: ReturnType<(typeof fakeAds)[string]>) {
  for (const [name, value] of Object.entries(globals)) vi.stubGlobal(name, value);
  const whenInitialized = (_key: string, callback: () => void) => callback();
  quarvel.social = Object.assign(social, { whenInitialized, getUserID: () => '1' }) as typeof quarvel.social;
  const manager = new PluginAdsManager(plugin);
  manager.init();
  await vi.advanceTimersByTimeAsync(10 * SECOND);
  return manager;
}

beforeEach(() => {
  vi.clearAllMocks();
  // Ends the checks of the previous test's manager.
  vi.clearAllTimers();
  makeServices();
  isMuted = false;
  const setMuted = (muted: boolean) => () => {
    isMuted = muted;
  };
  Object.assign(quarvel, {
    allInitialized: true,
    audio: { mute: setMuted(true), unmute: setMuted(false) },
    user: { episode: 0, checkAvailable: () => true, incProgressCompare: vi.fn() },
    dailyTasks: { addProgress: vi.fn() },
    playSession: { inc: vi.fn(), set: vi.fn() },
    notification: { create: vi.fn() },
    bundleLoader: { addBlockWindow: () => unblock },
    metha: { isFocused: () => true, display: vi.fn(), playersTurns: {} },
    wideMode: { mode: WideMode.VERTICAL },
  });
  vi.spyOn(console, 'log').mockReturnValue();
  vi.spyOn(document.body, 'append').mockImplementation((node) => {
    if (node instanceof HTMLScriptElement) node.onload?.(new Event('load'));
    else Element.prototype.append.call(document.body, node!);
  });
});
afterEach(() => void vi.unstubAllGlobals());

/** Outcome, payments, and whether the sound is back after ten seconds. */
const cases: [outcome: Outcome, payments: number, isMutedLater: boolean][] = [
  ['is watched', 1, false],
  ['breaks off', 0, false],
  ['never ends', 0, true],
  ['is missing', 0, false],
];

describe.each(Object.keys(fakeAds))('%s', (name) => {
  test.each(cases)(
    'an advert that %s pays %i times, and the sound comes back',
    async (outcome, payments, isMutedLater) => {
      const manager = await start(fakeAds[name]!(outcome));
      manager.loadAndPlay(onWatched);
      await vi.advanceTimersByTimeAsync(10 * SECOND);
      expect([onWatched.mock.calls.length, isMuted]).toEqual([payments, isMutedLater]);
      await vi.advanceTimersByTimeAsync(120 * SECOND);
      expect([onWatched.mock.calls.length, isMuted]).toEqual([payments, false]);
      // The next advert is ready, unless there are none.
      expect(manager.isAvailable('rewarded')).toBe(
        outcome !== 'is missing' || ['YandexAds', 'Yodo1Ads'].includes(name),
      );
    },
  );
});

test('VideoAds: the mock advert pays when it has gone and the sound is back, and nothing when it is skipped', async () => {
  const paidWhileMuted = vi.fn();
  onWatched.mockImplementation(() => isMuted && paidWhileMuted());
  const manager = await start({ plugin: new VideoAds() as AdsPlugin });
  for (const isSkipped of [true, false]) {
    manager.playRewarded(onWatched);
    await vi.advanceTimersByTimeAsync(2 * SECOND);
    if (isSkipped) document.querySelector<HTMLButtonElement>('.videoAd button')!.click();
    await vi.advanceTimersByTimeAsync(10 * SECOND);
    expect([onWatched.mock.calls.length, document.querySelector('.videoAd')]).toEqual([isSkipped ? 0 : 1, null]);
  }
  expect(paidWhileMuted).not.toHaveBeenCalled();
});
