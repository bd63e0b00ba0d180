import { beforeEach, expect, test, vi } from 'vitest';
import { RewardedAdsManager } from '../../ads/RewardedAdsManager';
import { DataLoader } from '../../data/DataLoader';
import { FakeStorage } from '../../data/testing/FakeStorage';
import { makeServices } from '../../data/testing/makeServices';
import { Forces } from '../../flow/forces/Forces';
import { Metha } from '../../flow/Metha';
import { levels } from '../../levelsNamespace';
import { PeriodicBonus } from '../../minigames/PeriodicBonus';
import { quarvel } from '../../quarvel';
import { FriendRequest } from '../friends/FriendRequest';
import { SocialFriendRequests } from '../friends/SocialFriendRequests';
import { LevelToolbar } from './LevelToolbar';
import { ToolbarItem } from './ToolbarItem';

const MINUTE = 60_000;
const { FRIEND_REQUESTS, PERIODIC_BONUS, REWARDED_VIDEO } = ToolbarItem;
const windows = { isRegistered: () => true, open: vi.fn() };

/** Adverts that are always loaded. */
class Adverts extends RewardedAdsManager {
  override readonly IsEnabled = true;
  override isAvailable = () => true;
  override playRewarded(onWatched: () => void): void {
    Object.values(this.onStartPlayListeners.rewarded).forEach((listener) => void listener());
    onWatched();
    Object.values(this.onEndPlayListeners.rewarded).forEach((listener) => void listener());
  }
}

let storage: FakeStorage;
function start(): LevelToolbar {
  DataLoader.processSaveQueue();
  makeServices(storage);
  const friends = { listIds: () => ['a'], getById: () => undefined };
  const dailyTasks = { getTimeLeft: () => 0, isRunning: () => false, getNotCollectedTasks: () => [] };
  const user = {
    id: 'me',
    gold: 0,
    checkAvailable: () => true,
    setGold: (gold: number) => Object.assign(user, { gold }),
  };
  const eventLogger = { logEvent: vi.fn() };
  const audio = { playSound: () => {} };
  Object.assign(quarvel, { windows, friends, invitalbleFriends: friends, dailyTasks, user, eventLogger, audio });
  quarvel.environment = { isMainScene: () => true } as never;
  quarvel.metha = new Metha();
  quarvel.metha.freeFocus('initialize');
  quarvel.forces = new Forces();
  quarvel.periodicBonus = new PeriodicBonus();
  quarvel.rewardedAdsManager = new Adverts();
  levels.friendRequests = new SocialFriendRequests();
  return new LevelToolbar();
}
const press = (toolbar: LevelToolbar, { type }: { type: number }) => {
  toolbar.getItem(type)!.onClick();
  quarvel.metha.onceNoWindowsListener?.();
};
const look = (toolbar: LevelToolbar, { type }: { type: number }) => {
  const item = toolbar.getItem(type)!;
  return [item.isVisible(), item.enabled, item.marked];
};

beforeEach(() => {
  storage = new FakeStorage();
});

test('the inbox button appears with a request, and is marked until the player has seen the newest one', () => {
  const toolbar = start();
  expect(look(toolbar, FRIEND_REQUESTS)).toEqual([false, true, false]);
  const [first, second] = [7, 8].map(
    (id) => new FriendRequest({ id, from: 'a', type: FriendRequest.TYPE_ASK_HELP_COINS }),
  );
  levels.friendRequests.add(first!, second!);
  expect(look(toolbar, FRIEND_REQUESTS)).toEqual([true, true, true]);
  press(toolbar, FRIEND_REQUESTS);
  expect(windows.open).toHaveBeenLastCalledWith('FriendRequestsWindow');
  levels.friendRequests.markSeen();
  second!.cancel();
  expect(look(toolbar, FRIEND_REQUESTS)).toEqual([true, true, false]);
  const later = start();
  expect(look(later, FRIEND_REQUESTS)).toEqual([true, true, false]);
  levels.friendRequests.notProcessed[0]!.cancel();
  expect(look(later, FRIEND_REQUESTS)).toEqual([false, true, false]);
});

test('the daily gift button stays while the gift is locked, and is marked when the next gift is ready', () => {
  const toolbar = start();
  expect(look(toolbar, PERIODIC_BONUS)).toEqual([true, true, true]);
  quarvel.periodicBonus.open();
  expect(look(toolbar, PERIODIC_BONUS)).toEqual([true, false, false]);
  expect(toolbar.getItem(PERIODIC_BONUS.type)!.countdown!.getTimeLeft()).toBe(24 * 60 * MINUTE);
  vi.advanceTimersByTime(24 * 60 * MINUTE);
  expect(look(toolbar, PERIODIC_BONUS)).toEqual([true, true, true]);
});

test('an advert is paid before its window opens, and the next one is offered in five minutes', () => {
  const toolbar = start();
  // This platform doubles rewards.
  windows.open.mockImplementationOnce(() => expect(quarvel.user.gold).toBe(20));
  press(toolbar, REWARDED_VIDEO);
  const shown = expect.objectContaining({ reward: { gold: 20 }, isPaid: true });
  expect(windows.open).toHaveBeenLastCalledWith('RewardWindow', shown);
  vi.advanceTimersByTime(4 * MINUTE);
  expect([toolbar, start()].map((one) => look(one, REWARDED_VIDEO)[0])).toEqual([false, false]);
  const later = start();
  vi.advanceTimersByTime(1.2 * MINUTE);
  expect(look(later, REWARDED_VIDEO)).toEqual([true, true, true]);
});

test('the advert button disappears when a payment switches off most adverts', () => {
  const toolbar = start();
  expect(look(toolbar, REWARDED_VIDEO)).toEqual([true, true, true]);
  quarvel.flags.almostNoAds = true;
  expect(look(toolbar, REWARDED_VIDEO)[0]).toBe(false);
  vi.advanceTimersByTime(MINUTE);
  expect(look(toolbar, REWARDED_VIDEO)).toEqual([false, false, false]);
});

test('the bar is enabled while a button is visible', () => {
  const toolbar = start();
  toolbar.onEnableListener = vi.fn();
  const items = toolbar.items;
  for (const item of items) toolbar.removeItem(item);
  expect(toolbar.onEnableListener).toHaveBeenCalledExactlyOnceWith(false);
  for (const item of [...items].reverse()) toolbar.addItem(item);
  expect(toolbar.items).toEqual(items);
  expect(toolbar.onEnableListener).toHaveBeenLastCalledWith(true);
});
