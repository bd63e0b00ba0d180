import { beforeEach, expect, test, vi } from 'vitest';
import { ONE_DAY, ONE_HOUR } from '../core/time/durations';
import type { Reward } from '../data/rewards/Reward';
import { FakeStorage } from '../data/testing/FakeStorage';
import { quarvel } from '../quarvel';
import { findMoneyProduct } from './MoneyProducts';
import { type OnAnswer, StorePayments } from './StorePayments';
import { Subscription } from './Subscription';
import { makeStore } from './testing/makeStore';

class Shop extends StorePayments {
  protected override open(_product: unknown, onAnswer: OnAnswer): void {
    onAnswer({ result: 'paid' });
  }
}

let storage: FakeStorage;
let answer: { id?: string };
const requests: string[] = [];
const canTake = vi.fn((_reward: Reward) => true);

function start(): Subscription {
  makeStore(() => new Shop(), storage, 'facebook');
  quarvel.user.setId('ann');
  quarvel.flags.norest = false;
  quarvel.restClient.post = (path, _data, onSuccess) => {
    requests.push(path);
    onSuccess?.(answer);
  };
  return new Subscription(canTake);
}

const buy = async () => {
  quarvel.payments.buy(findMoneyProduct('subsWeek')!);
  await vi.advanceTimersByTimeAsync(6000);
};

beforeEach(() => {
  storage = new FakeStorage();
  answer = { id: 'real' };
  requests.length = 0;
});

test('a bought subscription is active at once, pays one reward a calendar day, and survives a restart', async () => {
  let subscription = start();
  expect(Subscription.IsModelAvailable()).toBe(true);
  expect([subscription.isActive(), subscription.getLeftTime(), subscription.canBuyTrial()]).toEqual([
    false,
    undefined,
    true,
  ]);
  await buy();
  expect(subscription.getInfo().facebook!.id).toBe('real');
  subscription = start();
  expect([subscription.isRewardReady(), subscription.canBuyTrial()]).toEqual([true, false]);
  quarvel.config.sections = { facebook: { testers: [quarvel.user.id] } };
  expect(subscription.canBuyTrial()).toBe(true);
  canTake.mockReturnValueOnce(false);
  expect([subscription.getReward(), subscription.getReward(), subscription.getReward()]).toEqual([false, true, false]);
  const midnight = subscription.getLeftTime()!;
  expect(midnight).toBeLessThanOrEqual(ONE_DAY);
  vi.advanceTimersByTime(midnight);
  expect(subscription.isRewardReady()).toBe(true);
});

test('a purchase unknown to the server stays active until the last check', async () => {
  answer = {};
  const subscription = start();
  await buy();
  await vi.advanceTimersByTimeAsync(9 * 60_000);
  expect([requests.length, subscription.isActive()]).toEqual([7, true]);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(subscription.isActive()).toBe(false);
});

test('the server ends a subscription; without an answer it stays', async () => {
  const subscription = start();
  await buy();
  answer = {};
  requests.length = 0;
  await subscription.reload();
  expect([requests, subscription.isActive()]).toEqual([[], true]);
  vi.advanceTimersByTime(ONE_HOUR);
  await subscription.reload();
  expect([requests, subscription.isActive()]).toEqual([['/subscriptions/get/ann'], false]);
  expect(quarvel.eventLogger.logEvent).toHaveBeenCalledWith('subscription_cancelled');
});
