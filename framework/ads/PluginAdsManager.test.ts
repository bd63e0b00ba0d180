import { beforeEach, expect, test, vi } from 'vitest';
import { noop } from '../core/noop';
import { appVisibility } from '../core/platform/appVisibility';
import { DataLoader } from '../data/DataLoader';
import { DataLoaderTypes } from '../data/DataLoaderTypes';
import { makeServices } from '../data/testing/makeServices';
import { Metha } from '../flow/Metha';
import { quarvel } from '../quarvel';
import type { AdsPlugin } from './AdsPlugin';
import { PluginAdsManager } from './PluginAdsManager';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const plugin: AdsPlugin = {
  rules: { ACTIVE_ADS: ['rewarded', 'interstitial'] },
  init: async () => {},
  load: async () => true,
  async show(_type, { onStart, onReward }) {
    onStart();
    onReward();
  },
};
const load = vi.spyOn(plugin, 'load');
const show = vi.spyOn(plugin, 'show');
const user = {
  episode: 0,
  level: 5,
  checkAvailable: ({ level = 0 }) => user.level >= level,
  incProgressCompare: vi.fn(),
};
let spendingClass = 0;
const book: { lastDeliveryTime?: number } = {};

async function start(): Promise<PluginAdsManager> {
  const manager = new PluginAdsManager(plugin);
  manager.init();
  await vi.advanceTimersByTimeAsync(MINUTE);
  return manager;
}

beforeEach(() => {
  makeServices();
  vi.clearAllMocks();
  // Ends the checks of the previous test's manager.
  vi.clearAllTimers();
  user.level = 5;
  spendingClass = 0;
  book.lastDeliveryTime = undefined;
  appVisibility.setHidden(false);
  quarvel.metha = new Metha();
  quarvel.metha.focus = false;
  Object.assign(quarvel, {
    allInitialized: true,
    bundleLoader: { addBlockWindow: () => noop },
    audio: { mute: vi.fn(), unmute: vi.fn() },
    dailyTasks: { addProgress: vi.fn() },
    playSession: { inc: vi.fn(), set: vi.fn() },
    payments: { book },
    paymentsHistory: { classify: () => spendingClass },
    user,
  });
});

/** Returns how many interstitials are shown when one is asked for every minute. */
async function countInterstitials(manager: PluginAdsManager, minutes: number): Promise<number> {
  show.mockClear();
  for (let minute = 0; minute < minutes; minute++) {
    manager.showInterstitial();
    await vi.advanceTimersByTimeAsync(MINUTE);
  }
  return show.mock.calls.length;
}

test('interstitials keep their distance from each other and from the last reward, also after a restart', async () => {
  let manager = await start();
  expect(await countInterstitials(manager, 21)).toBe(3);
  manager.playRewarded(() => {});
  await vi.advanceTimersByTimeAsync(2 * 24 * HOUR);
  manager = await start();
  expect(await countInterstitials(manager, 20)).toBe(0);
  await vi.advanceTimersByTimeAsync(24 * HOUR);
  expect(await countInterstitials(manager, 5)).toBe(1);
});

test.each([
  ['a new player', { level: 1 }, [false, 0]],
  ['a player above the first levels', { level: 4 }, [true, 0]],
  ['a player who has paid', { level: 5, spending: 1 }, [true, 0]],
  ['everybody else', { level: 5 }, [true, 1]],
])(
  '%s gets the adverts of their level',
  async (_who, { level, spending = 0 }: { level: number; spending?: number }, expected) => {
    user.level = level;
    spendingClass = spending;
    const manager = await start();
    expect([manager.isAvailable('rewarded'), await countInterstitials(manager, 5)]).toEqual(expected);
  },
);

test('no interstitial follows a purchase, even before its confirmation', async () => {
  const manager = await start();
  book.lastDeliveryTime = Date.now();
  expect(await countInterstitials(manager, 10)).toBe(0);
  expect(await countInterstitials(manager, 1)).toBe(1);
});

test('an advert is loaded again after three hours', async () => {
  const manager = await start();
  const states: number[] = [];
  manager.onChangeLoaderStateListeners.rewarded.test = (state) => states.push(state);
  expect(load).toHaveBeenCalledTimes(2);
  await vi.advanceTimersByTimeAsync(3 * HOUR);
  expect(load).toHaveBeenCalledTimes(4);
  expect(states).toEqual([0, 1]);
});

test('a second tap before the advert covers the game starts no second advert', async () => {
  const manager = await start();
  let finish = noop;
  show.mockImplementation(async (_type, { onReward }) => {
    await new Promise<void>((resolve) => (finish = resolve));
    onReward();
  });
  const onWatched = vi.fn();
  manager.playRewarded(onWatched);
  await vi.advanceTimersByTimeAsync(1000);
  manager.playRewarded(onWatched);
  finish();
  await vi.advanceTimersByTimeAsync(1000);
  expect([show.mock.calls.length, onWatched.mock.calls.length]).toEqual([1, 1]);
  manager.playRewarded(onWatched);
  expect(show).toHaveBeenCalledTimes(2);
  show.mockReset();
});

test.each<[string, AdsPlugin['show'], number]>([
  ['fails to open', async () => Promise.reject(new Error('no advert')), 1],
  ['never opens', async () => {}, 1],
  ['is closed by the player', async (_type, { onStart }) => onStart(), 0],
])('an advert that %s pays nothing, and only a missing one is announced', async (_how, showAdvert, notices) => {
  const manager = await start();
  const create = vi.fn();
  Object.assign(quarvel, { notification: { create } });
  show.mockImplementationOnce(showAdvert);
  const onWatched = vi.fn();
  manager.playRewarded(onWatched);
  await vi.advanceTimersByTimeAsync(0);
  expect([create.mock.calls.length, onWatched.mock.calls.length]).toEqual([notices, 0]);
});

test('the record of an older version keeps its times', async () => {
  DataLoader.save(DataLoaderTypes.REWARDED_ADS_MANAGER, { reward: { rewarded: Date.now() } });
  expect(await countInterstitials(await start(), 5)).toBe(0);
});

test.each<[string, (manager: PluginAdsManager) => void]>([
  ['the page is hidden and may be closed next', () => appVisibility.setHidden(true)],
  ['the player touches the game, which the advert has covered', (manager) => manager.noteTouch()],
  ['two minutes are over', () => vi.advanceTimersByTime(2 * MINUTE)],
])('a reward whose advert never ends is paid once, when %s', async (_when, act) => {
  const manager = await start();
  const onWatched = vi.fn();
  show.mockImplementationOnce(async (_type, { onStart, onReward }) => {
    onStart();
    onReward();
    await new Promise(noop);
  });
  manager.playRewarded(onWatched);
  await vi.advanceTimersByTimeAsync(MINUTE / 2);
  expect(onWatched).not.toHaveBeenCalled();
  act(manager);
  expect(onWatched).toHaveBeenCalledOnce();
  await vi.advanceTimersByTimeAsync(2 * MINUTE);
  expect(onWatched).toHaveBeenCalledOnce();
});

test('a reward that is earned while the page is hidden is paid at once, and counts as progress', async () => {
  const manager = await start();
  const onWatched = vi.fn();
  show.mockImplementationOnce(async (_type, { onReward }) => {
    appVisibility.setHidden(true);
    onReward();
    await new Promise(noop);
  });
  user.incProgressCompare.mockClear();
  manager.playRewarded(onWatched);
  expect([onWatched.mock.calls.length, user.incProgressCompare.mock.calls.length]).toEqual([1, 1]);
});

test('a window that waits for the free focus opens after the advert', async () => {
  const { metha } = quarvel;
  const manager = await start();
  load.mockReturnValueOnce(new Promise((resolve) => setTimeout(resolve, 1000, true)));
  manager.playRewarded(noop);
  await vi.advanceTimersByTimeAsync(0);
  let close = noop;
  show.mockReturnValueOnce(new Promise((resolve) => (close = resolve)));
  manager.loadAndPlay(noop);
  metha.displayWhenFreeFocus({ focus: 'window', action: noop });
  await vi.advanceTimersByTimeAsync(2000);
  expect([show.mock.calls.length, metha.focus]).toEqual([2, 'Advert']);
  close();
  await vi.advanceTimersByTimeAsync(0);
  expect(metha.focus).toBe('window');
});
