import { expect, test, vi } from 'vitest';
import { ONE_DAY } from '../core/time/durations';
import { DataLoader } from '../data/DataLoader';
import { FakeStorage } from '../data/testing/FakeStorage';
import { quarvel } from '../quarvel';
import { findMoneyProduct } from '../store/MoneyProducts';
import { type OnAnswer, StorePayments } from '../store/StorePayments';
import { makeStore } from '../store/testing/makeStore';
import { StorePackManager } from './StorePackManager';
import { StorePiggyBank } from './StorePiggyBank';

class Shop extends StorePayments {
  protected override open(_product: unknown, onAnswer: OnAnswer): void {
    onAnswer({ result: 'paid' });
  }
}

/** A shop whose payment dialog stays open until `answer` is called. */
class SlowShop extends Shop {
  answer!: () => void;

  protected override open(product: unknown, onAnswer: OnAnswer): void {
    this.answer = () => super.open(product, onAnswer);
  }
}

const open = (storage = new FakeStorage()) => {
  const store = makeStore(() => new Shop(), storage);
  quarvel.flags.nopayments = false;
  return store;
};

test('the next pack is offered at its level and a day after the last one, also when the page was closed before delivery', async () => {
  const storage = new FakeStorage();
  open(storage);
  quarvel.user.level = 3;
  let packs = new StorePackManager();
  expect(packs.isAvailable()).toBe(false);
  quarvel.user.level = 6;
  quarvel.user.save();
  expect(packs.isAvailable()).toBe(true);
  quarvel.payments.buy(packs.get()!.product);
  await vi.advanceTimersByTimeAsync(0);

  const { rewards, closeShop, takeRewards } = open(storage);
  packs = new StorePackManager();
  closeShop();
  expect(rewards[0]!.reward).toEqual({ gold: 50, energy: 200 });
  takeRewards();
  expect([packs.get()!.product.key, packs.isAvailable()]).toEqual(['starterPack', false]);
  vi.advanceTimersByTime(ONE_DAY);
  expect(packs.isAvailable()).toBe(true);
});

test('ten wins fill the piggy bank, and its buyer gets all that it holds', async () => {
  const { takeRewards } = open();
  quarvel.user.episode = 2;
  const bank = new StorePiggyBank();
  expect([bank.isActive(), bank.isFull(), bank.getAddAmount()]).toEqual([true, false, 20]);
  for (let win = 0; win < 11; win++) bank.addGold(bank.getAddAmount());
  expect([bank.isFull(), bank.getInfo()]).toMatchObject([true, { amount: 700, level: 0 }]);
  const { gold } = quarvel.user;
  quarvel.payments.buy(bank.getProduct()!);
  await vi.advanceTimersByTimeAsync(0);
  // The offer ends while the player looks at the reward.
  vi.advanceTimersByTime(4 * ONE_DAY);
  takeRewards();
  expect(quarvel.user.gold - gold).toBe(700);
  expect([bank.isActive(), bank.getInfo().amount, findMoneyProduct('piggybank500')!.reward]).toEqual([
    true,
    500,
    { gold: 500 },
  ]);
});

test('a piggy bank brings what it held at the tap, also when the next offer begins during the payment', () => {
  const { payments, takeRewards } = makeStore(() => new SlowShop());
  quarvel.user.episode = 2;
  const bank = new StorePiggyBank();
  for (let win = 0; win < 5; win++) bank.addGold(bank.getAddAmount());
  payments.buy(bank.getProduct()!);
  vi.advanceTimersByTime(10 * ONE_DAY);
  expect([bank.isActive(), bank.getInfo().amount]).toEqual([true, 500]);
  const { gold } = quarvel.user;
  payments.answer();
  takeRewards();
  expect(quarvel.user.gold - gold).toBe(600);
});

test('a piggy bank that was paid for brings what it held, also when its offer has ended before the delivery', async () => {
  const storage = new FakeStorage();
  open(storage);
  quarvel.user.episode = 2;
  const bank = new StorePiggyBank();
  for (let win = 0; win < 5; win++) bank.addGold(bank.getAddAmount());
  quarvel.payments.buy(bank.getProduct()!);
  await vi.advanceTimersByTimeAsync(0);
  vi.advanceTimersByTime(10 * ONE_DAY);

  const { rewards, closeShop } = open(storage);
  quarvel.user.episode = 2;
  expect([new StorePiggyBank().isActive(), findMoneyProduct('piggybank500')!.reward]).toEqual([true, { gold: 500 }]);
  closeShop();
  expect(rewards[0]!.reward).toEqual({ gold: 600 });
});

test("a payer's first piggy bank is a larger one, and sells all that it holds after a restart", () => {
  const storage = new FakeStorage();
  open(storage);
  quarvel.paymentsHistory.addPayment(findMoneyProduct('piggybank1800')!);
  const bank = new StorePiggyBank();
  expect(bank.getProduct()).toMatchObject({ key: 'piggybank1800', reward: { gold: 1800 } });
  bank.addGold(bank.getAddAmount());
  DataLoader.processSaveQueue();

  open(storage);
  expect(new StorePiggyBank().getProduct()!.reward).toEqual({ gold: 1872 });
});
