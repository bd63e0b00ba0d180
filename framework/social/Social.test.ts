import { beforeEach, expect, test, vi } from 'vitest';
import { makeServices } from '../data/testing/makeServices';
import { levels } from '../levelsNamespace';
import { quarvel } from '../quarvel';
import { type RequestOptions, type ResultCode, Social } from './Social';

let services: ReturnType<typeof makeServices>;
const markUsed = vi.fn();

/** A platform whose login and requests have the result that the test sets. */
class FakePlatform extends Social {
  start = () => {};
  loggedIn = false;
  answer: ResultCode = Social.CODE_SUCCEED;
  readonly requests: RequestOptions[] = [];

  protected override init(done: () => void): void {
    this.start = done;
  }
  override isLoggedIn(): boolean {
    return this.loggedIn;
  }
  override login(onSuccess: () => void): void {
    this.loggedIn = true;
    onSuccess();
  }
  override request(options: RequestOptions, callback: (code: ResultCode) => void): void {
    this.requests.push(options);
    callback(this.answer);
  }
}

beforeEach(() => {
  services = makeServices();
  Object.assign(quarvel, {
    friends: { inApp: (id: string) => id === 'friend' },
    notification: { create: vi.fn() },
    windows: { open: vi.fn() },
  });
  Object.assign(levels, {
    friendSorter: { markUsed, listInactiveFriends: () => [...'abcdefghijklmno'].map((id) => ({ id })) },
  });
  Object.assign(quarvel.config, { isNative: false });
  quarvel.flags.nologin = false;
});

test('whenInitialized callbacks run once, in order, and before the start continues, which one that throws does not stop', () => {
  const heard: string[] = [];
  const platform = new FakePlatform();
  platform.initialize(() => heard.push('start'));
  platform.whenInitialized('payments', () => heard.push('too early'));
  platform.whenInitialized('broken', () => {
    throw new Error('no payments');
  });
  platform.whenInitialized('adverts', () => heard.push('adverts'));
  platform.whenInitialized('payments', () => heard.push('payments'));
  expect(heard).toEqual([]);
  platform.start();
  platform.whenInitialized('late', () => heard.push('late'));
  expect(heard).toEqual(['payments', 'adverts', 'start', 'late']);
  expect(() => vi.runOnlyPendingTimers()).toThrow('no payments');
});

test("checkConnection calls back, logs in, opens the window or shows a notice, depending on the platform's state", () => {
  const platform = new FakePlatform();
  const pass = vi.fn();
  const fail = vi.fn();
  platform.checkConnection(pass, fail);
  expect(quarvel.notification.create).toHaveBeenCalledWith('messages:SocialManager.Initialization');
  expect([pass.mock.calls.length, fail.mock.calls.length]).toEqual([0, 1]);

  platform.setInitialized(true);
  platform.checkConnection(pass, { withWindow: true });
  expect(quarvel.windows.open).toHaveBeenCalledWith('FbConnectWindow', pass, expect.any(Function), {
    withWindow: true,
  });
  platform.checkConnection(pass);
  expect([platform.loggedIn, pass.mock.calls.length]).toEqual([true, 1]);

  platform.loggedIn = false;
  platform.getCodes = () => [];
  platform.checkConnection(pass, fail, { withWindow: true });
  expect([fail.mock.calls.length, vi.mocked(quarvel.windows.open).mock.calls.length]).toEqual([2, 1]);

  quarvel.flags.nologin = true;
  new FakePlatform().checkConnection(pass, fail);
  expect([pass.mock.calls.length, fail.mock.calls.length]).toEqual([2, 2]);
});

test('sendRequest logs the result of the request', () => {
  const platform = new FakePlatform();
  platform.setInitialized(true);
  const events = () => services.eventLogger.logEvent.mock.calls.splice(0).map(([name, data]) => [name, data?.amount]);
  const onSuccess = vi.fn();
  const ask = (code: ResultCode) => {
    platform.answer = code;
    platform.sendRequest(['friend', 'b', 'c'], 'askLife', onSuccess);
    return events();
  };
  expect(ask(Social.CODE_SUCCEED)).toEqual([
    ['message_friend', 1],
    ['message_invite', 2],
    ['message_sent_askLife', 3],
  ]);
  expect(ask(Social.CODE_CANCELLED)).toEqual([['message_cancel_askLife', 3]]);
  expect(ask(Social.CODE_FAILED)).toEqual([
    ['message_cancel_askLife', 3],
    ['message_error_vestora_1', undefined],
  ]);
  expect([onSuccess.mock.calls.length, markUsed.mock.calls]).toEqual([1, [[['friend', 'b', 'c']]]]);

  platform.inviteRandomFriends(onSuccess, 'invite');
  expect(new Set(platform.requests.at(-1)!.to).size).toBe(Social.MAX_INVITE_RANDOM_FRIENDS);
});
