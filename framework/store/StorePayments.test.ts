import { afterEach, expect, test, vi } from 'vitest';
import { playerActivity } from '../core/platform/playerActivity';
import { FakeStorage } from '../data/testing/FakeStorage';
import { hasReward } from '../flow/waitingRewards';
import { quarvel } from '../quarvel';
import { findMoneyProduct } from './MoneyProducts';
import { StorePayments } from './StorePayments';
import { FakeShop, Ledger } from './testing/FakeShop';
import { makeStore } from './testing/makeStore';

// Cancels the timers of the test's page.
afterEach(() => void vi.clearAllTimers());

const rubies = () => findMoneyProduct('gold500')!;

test.each([true, false])(
  'a purchase is delivered exactly once when the page is killed at any step (platform with order ids: %s)',
  async (hasIds) => {
    const moments: { texts: Record<string, string>; ledger: Ledger }[] = [];
    const storage = new FakeStorage();
    const ledger = new Ledger();
    const remember = () => void moments.push({ texts: storage.texts, ledger: ledger.copy() });
    const store = makeStore(() => new FakeShop(ledger, hasIds), storage);
    ledger.onChange = remember;
    storage.onChange = remember;
    remember();
    store.payments.buy(rubies());
    await vi.advanceTimersByTimeAsync(5000);
    store.takeRewards();
    await vi.advanceTimersByTimeAsync(5000);
    expect([quarvel.user.gold, hasReward()]).toEqual([215, false]);
    expect(moments.length).toBeGreaterThan(8);

    for (const { texts, ledger: rest } of moments) {
      const next = makeStore(() => new FakeShop(rest, hasIds), new FakeStorage(texts));
      for (let time = 0; time < 4; time++) {
        next.payments.compensate();
        await vi.advanceTimersByTimeAsync(1000);
        next.closeShop();
        next.takeRewards();
        await vi.advanceTimersByTimeAsync(2000);
      }
      expect([quarvel.user.gold, rest.orders.filter(({ isFinished }) => !isFinished)]).toEqual([
        15 + 200 * rest.orders.length,
        [],
      ]);
    }
  },
);

test('a purchase pays once, whatever else the platform returns, and failures are reported at once', async () => {
  const { payments, rewards, notices, takeRewards } = makeStore(() => new FakeShop(new Ledger(), true));
  payments.buy(rubies());
  await vi.advanceTimersByTimeAsync(0);
  quarvel.metha.focus = 'AnotherWindow';
  payments.onAnswer({ result: 'failed' });
  payments.onAnswer({ result: 'cancelled' });
  expect(notices).toEqual(['messages:Product.PurchaseCancelled']);
  payments.onAnswer({ result: 'paid', id: 'a' });
  payments.onAnswer({ result: 'paid', id: 'a' });
  payments.onAnswer({ result: 'cancelled' });
  quarvel.metha.focus = false;
  quarvel.metha.trigger();
  expect([rewards.length, notices.length]).toEqual([1, 2]);
  takeRewards();
  quarvel.metha.freeFocus('purchaseRewardWindow');
  quarvel.metha.trigger();
  expect(rewards).toEqual([]);
});

test('the reason of a failed payment opens over the shop', async () => {
  const { payments } = makeStore(() => new FakeShop(new Ledger(), true));
  quarvel.windows.open = vi.fn();
  payments.buy(rubies());
  await vi.advanceTimersByTimeAsync(0);
  payments.onAnswer({ result: 'failed', error: 'reason' });
  expect(quarvel.windows.open).toHaveBeenCalledWith('ErrorWindow', 'reason');
});

test('a payment is stored as soon as the platform has returned it', async () => {
  const storage = new FakeStorage();
  const { payments } = makeStore(() => new FakeShop(new Ledger(), true), storage);
  payments.buy(rubies());
  await vi.advanceTimersByTimeAsync(0);
  payments.onAnswer({ result: 'paid', id: 'a' });
  makeStore(() => new FakeShop(new Ledger(), true), storage);
  expect(hasReward()).toBe(true);
});

test('a subscription counts as progress, though the last touch was before the payment dialog', async () => {
  const { payments } = makeStore(() => new FakeShop(new Ledger(), true));
  const { progressCompare } = quarvel.user;
  payments.buy(findMoneyProduct('subsMonth')!);
  playerActivity.isPlaying = false;
  await vi.advanceTimersByTimeAsync(5000);
  expect(quarvel.user.progressCompare).toBeGreaterThan(progressCompare);
});

test.each([true, false])(
  "purchases in an older version's save arrive once (platform with order ids: %s)",
  async (hasIds) => {
    const ledger = new Ledger();
    const [delivered, paid] = [ledger.pay('gold500'), ledger.pay('gold1800')];
    const list = hasIds
      ? [{ ...delivered, isDelivered: true, isConfirmed: false }, paid]
      : [{ code: delivered.code, isDelivered: true, isConfirmed: false }, paid.code];
    const storage = new FakeStorage({ hollowmere_nosocial_client_compensate_products: JSON.stringify(list) });
    const { payments, closeShop, takeRewards } = makeStore(() => new FakeShop(ledger, hasIds), storage);
    for (let time = 0; time < 5; time++) {
      payments.compensate();
      await vi.advanceTimersByTimeAsync(1000);
      closeShop();
      takeRewards();
    }
    expect([quarvel.user.gold, payments.book.open]).toEqual([15 + 900, []]);
    expect(ledger.orders.map(({ isFinished }) => isFinished)).toEqual([true, true]);
  },
);

test.each([
  { window: 'shopwindow_tab0', isAtOnce: true },
  { window: 'settingswindow', isAtOnce: false },
])('a purchase that a search finds opens over the shop for rubies only: $window', async ({ window, isAtOnce }) => {
  const ledger = new Ledger();
  ledger.pay('gold500');
  const { payments, rewards, closeShop } = makeStore(() => new FakeShop(ledger, true));
  Object.assign(quarvel.windows, { currentWindow: () => ({ name: window }) });
  payments.compensate();
  await vi.advanceTimersByTimeAsync(1000);
  expect(rewards).toHaveLength(isAtOnce ? 1 : 0);
  if (!isAtOnce) closeShop();
  expect(rewards).toHaveLength(1);
});

test('a search that began before a delivery was confirmed does not deliver it again', async () => {
  class SlowShop extends FakeShop {
    constructor() {
      super(new Ledger(), false);
      const search = this.findUnfinished;
      this.findUnfinished = async () => {
        const found = await search();
        await new Promise((resolve) => setTimeout(resolve, 3000));
        return found;
      };
    }
  }
  const { payments, takeRewards } = makeStore(() => new SlowShop());
  payments.buy(rubies());
  await vi.advanceTimersByTimeAsync(300);
  payments.compensate();
  takeRewards();
  await vi.advanceTimersByTimeAsync(5000);
  expect([hasReward(), quarvel.user.gold]).toEqual([false, 215]);
});

test('an exception in the payment dialog counts as a failed payment', async () => {
  class BrokenShop extends StorePayments {
    protected override open(): void {
      throw new Error('SDK');
    }
  }
  const { payments, notices } = makeStore(() => new BrokenShop());
  const onFailure = vi.fn();
  payments.buy(rubies(), undefined, onFailure);
  await vi.advanceTimersByTimeAsync(0);
  expect([notices, onFailure.mock.calls.length]).toEqual([['messages:Product.PurchaseCancelled'], 1]);
});

test('an unknown product is reported and finished, and the next one is delivered', async () => {
  const ledger = new Ledger();
  ledger.pay('constructor');
  ledger.pay('gold1800');
  const { payments, rewards, closeShop, takeRewards, logEvent } = makeStore(() => new FakeShop(ledger, false));
  payments.compensate();
  await vi.advanceTimersByTimeAsync(1000);
  closeShop();
  expect(rewards.map(({ reward }) => reward)).toEqual([{ gold: 900 }]);
  takeRewards();
  await vi.advanceTimersByTimeAsync(2000);
  expect(ledger.orders.map(({ isFinished }) => isFinished)).toEqual([true, true]);
  expect(logEvent).toHaveBeenCalledWith('product_compensate', { amount: 9.99 });
  expect(logEvent).toHaveBeenCalledWith('product_bought', { itemId: 'gold1800', price: 9.99, textPrice: '$ 9.99' });
});

test('a refused confirmation is final, a failed one is repeated', async () => {
  const answers = [() => Promise.reject(new Error('timeout')), async () => false];
  class StrictShop extends FakeShop {
    protected override validate = () => answers.shift()!();
    protected override findUnfinished = async () => [];
  }
  const { payments, takeRewards } = makeStore(() => new StrictShop(new Ledger(), true));
  payments.buy(rubies());
  await vi.advanceTimersByTimeAsync(300);
  takeRewards();
  await vi.advanceTimersByTimeAsync(2000);
  expect(answers).toHaveLength(1);
  payments.compensate();
  await vi.advanceTimersByTimeAsync(2000);
  payments.compensate();
  expect([answers, quarvel.paymentsHistory.isPayer()]).toEqual([[], false]);
});
