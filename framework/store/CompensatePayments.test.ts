import { afterEach, expect, test, vi } from 'vitest';
import { quarvel } from '../quarvel';
import { CompensatePayments } from './CompensatePayments';
import { findMoneyProduct, type MoneyProduct } from './MoneyProducts';
import type { OnAnswer } from './StorePayments';
import { makeStore } from './testing/makeStore';

afterEach(() => void vi.clearAllTimers());

/** Its payment dialogs say nothing, unless the test calls `onAnswer`. */
class SilentShop extends CompensatePayments {
  protected override readonly basePath = 'fbpayments';
  onAnswer!: OnAnswer;

  protected override open(product: MoneyProduct, onAnswer: OnAnswer): void {
    this.onAnswer = onAnswer;
    this.runCheckPayments(product, onAnswer);
  }
}

/** The server names the oldest unconfirmed payment, and confirms it, whatever the client has in mind. */
function start(paid: string[]) {
  const get = (path: string, onSuccess: (answer: unknown) => void) => {
    const answer = () => {
      if (path.includes('/compensate/')) return findMoneyProduct(paid[0] ?? '')?.id.facebook ?? 'none';
      return (path.includes('validate') ? paid.shift() : paid[0]) ? 'ok' : 'none';
    };
    setTimeout(() => onSuccess(answer()), 100);
  };
  const store = makeStore(() => new SilentShop());
  Object.assign(quarvel, { restClient: { get } });
  quarvel.flags.norest = false;
  quarvel.metha.focus = false;
  const play = async () => {
    for (let second = 0; second < 30; second++) {
      await vi.advanceTimersByTimeAsync(1000);
      if (store.payments.canCompensate()) store.payments.compensate();
      if (store.payments.hasUndelivered()) store.payments.deliverNext();
      store.takeRewards();
    }
    return [quarvel.user.gold, paid];
  };
  return { ...store, play };
}

const buy = (key: string) => quarvel.payments.buy(findMoneyProduct(key)!);

test('an older payment that the server reports during a dialog brings its own product', async () => {
  const { payments, play } = start(['gold500']);
  buy('gold25000');
  await vi.advanceTimersByTimeAsync(10_000);
  payments.onAnswer({ result: 'cancelled' });
  expect(await play()).toEqual([15 + 200, []]);
});

test('a confirmation leaves an older payment to its own delivery', async () => {
  const paid = ['gold500'];
  const { payments, takeRewards, play } = start(paid);
  buy('gold1800');
  paid.push('gold1800');
  payments.onAnswer({ result: 'paid' });
  takeRewards();
  // The confirmation comes before the next search.
  await vi.advanceTimersByTimeAsync(5000);
  expect(await play()).toEqual([15 + 900 + 200, []]);
});

test('without a server, the answer of the dialog settles a purchase', async () => {
  const { payments, takeRewards } = start([]);
  quarvel.flags.norest = true;
  buy('gold500');
  payments.onAnswer({ result: 'paid' });
  takeRewards();
  await vi.advanceTimersByTimeAsync(5000);
  expect([quarvel.user.gold, payments.hasOpenPurchases()]).toEqual([15 + 200, false]);
});
