import { beforeEach, expect, test, vi } from 'vitest';
import { nativeBridges } from '../core/platform/nativeBridges';
import { ONE_DAY } from '../core/time/durations';
import { quarvel } from '../quarvel';
import { DataLoader } from './DataLoader';
import type { GoldReward } from './rewards/rewardsByWealth';
import { FakeStorage } from './testing/FakeStorage';
import { makeServices } from './testing/makeServices';
import { User } from './User';

const key = 'hollowmere_nosocial';
let services: ReturnType<typeof makeServices>;

function start(stored?: object | string): User {
  const text = typeof stored === 'object' ? JSON.stringify(stored) : stored;
  // Let the previous player's daily report run first.
  if (services) vi.advanceTimersByTime(10);
  services = makeServices(new FakeStorage(text === undefined ? {} : { [key]: text }));
  quarvel.user = new User();
  return quarvel.user;
}

beforeEach(() => {
  start();
});

test('a new player has 15 gold and a temporary id, and is restored after a restart', () => {
  const user = start();
  expect(user).toMatchObject({ gold: 15, exp: 0, level: 0, league: 0, source: 'vestora', progressCompare: 3 });
  expect(user.id).toMatch(/^__\d+$/);
  DataLoader.processSaveQueue();
  expect(new User().getSaveInfo()).toEqual({ ...user.getSaveInfo(), progressCompare: 6 });
});

test('damaged fields of the record get their initial value, the others are kept', () => {
  const user = start({ id: 'player', gold: 'much', level: 4, registered: null });
  expect(user).toMatchObject({ id: 'player', gold: 15, level: 4, exp: 4, registered: Date.now() });
});

test('gold is spent only when there is enough', () => {
  const user = start();
  const missing = vi.fn();
  const spent = vi.fn();
  user.onCantTakeGold = missing;
  user.on('takeGold', spent);
  expect([user.takeGold(0), user.takeGold(20), user.takeGold(10)]).toEqual([true, false, true]);
  expect([missing.mock.calls, spent.mock.calls, user.gold]).toEqual([[[5]], [[10]], 5]);
  expect(user.progressCompare).toBe(3 + 30 + 3);
  expect(services.synchronizer.addUpdateTask).toHaveBeenLastCalledWith('users');
});

test('a notice is shown when gold is missing and none can be bought', () => {
  const create = vi.fn();
  const user = start();
  Object.assign(quarvel, { notification: { create }, rewardedAdsManager: { IsEnabled: false } });
  quarvel.flags.update();
  user.takeGold(100);
  expect(create).toHaveBeenCalledWith('messages:NotEnoughCoins');
});

test.each([
  { rule: { level: 1 }, open: false },
  { rule: { level: 1 }, options: { future: true }, open: true },
  { rule: { level: 9 }, options: { ignoreProgress: true }, open: true },
  { rule: { registered: '1 hour' }, open: false },
  { rule: { social: true }, open: false },
  { rule: { source: ['vestora', 'ios'], language: 'en' }, open: true },
  { rule: { source: 'ios' }, open: false },
])('a feature with the rule $rule $options is available to a new player: $open', ({ rule, options, open }) => {
  expect(quarvel.user.checkAvailable(rule, options)).toBe(open);
});

test('each day is reported once, based on the last stored visit', () => {
  const days = (visited: number) => {
    start({ id: 'player', registered: Date.now() - 3.5 * ONE_DAY, visited: Date.now() - visited });
    vi.advanceTimersByTime(10);
    return services.eventLogger.logEvent.mock.calls.map(([name]) => name);
  };
  expect(days(1000)).not.toContain('dau');
  expect(days(ONE_DAY)).toEqual(expect.arrayContaining(['dau', 'retention_3']));
});

test('a player whom an ad brings back after a week counts as new on that day', () => {
  vi.stubGlobal('location', { search: '?channel=summer', href: '' });
  const registered = Date.now() - 9 * ONE_DAY;
  const user = start({ id: 'player', level: 3, registered, visited: registered + 1000 });
  vi.advanceTimersByTime(10);
  const events = services.eventLogger.logEvent.mock.calls.map(([name]) => name);
  expect(events).toEqual(expect.arrayContaining(['user_channel_old_summer', 'dau', 'retention_0']));
  expect(user.getDaysSinceRegistration()).toBe(0);
  vi.unstubAllGlobals();
});

test('an installation that an ad has brought is reported to the ad network', () => {
  const user = start();
  const { post, get } = services.restClient;
  services.config.source = 'android';
  services.config.sections = { android: { installPostback: 'https://adverts/install' } };
  nativeBridges.AdverstingPlugin = { getIdfa: () => 'a phone' };
  post.mockImplementation((_path, _body, onSuccess) => onSuccess({ campaign: 'summer' }));
  user.reports.calcIdfa();
  user.reports.calcIdfa();
  expect(post).toHaveBeenCalledOnce();
  expect([user.idfa, user.channel]).toEqual(['a phone', 'summer']);
  expect(get).toHaveBeenCalledExactlyOnceWith('https://adverts/install?advertisingTrackingId=a%20phone');
  delete nativeBridges.AdverstingPlugin;
});

test('rewards of players with much gold are reduced', () => {
  const { user } = quarvel;
  user.gold = 1200;
  const reward: GoldReward = user.prepareRewardByRich({ gold: 20 });
  expect([reward.gold, reward.unlimitedLives]).toEqual([5, undefined]);
  user.gold = 250;
  expect(user.prepareRewardByRich({ gold: 20 }).gold).toBe(20);
});
