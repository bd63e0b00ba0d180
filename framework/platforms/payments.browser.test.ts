import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { FakeStorage } from '../data/testing/FakeStorage';
import { FullscreenControlButton } from '../hud/controlButtons';
import { quarvel } from '../quarvel';
import { findMoneyProduct } from '../store/MoneyProducts';
import type { StorePayments } from '../store/StorePayments';
import { makeStore } from '../store/testing/makeStore';
import { paymentSdks } from './testing/payments';
import type { PaymentWorld } from './testing/payments/FakePaymentSdk';

const TEN_MINUTES = 600_000;

const rubies = () => findMoneyProduct('gold500')!;
const wait = (milliseconds = 5000) => vi.advanceTimersByTimeAsync(milliseconds);
afterEach(() => void vi.unstubAllGlobals());

describe.each(paymentSdks)('$source', (sdk) => {
  let storage: FakeStorage;
  let world: PaymentWorld;
  let store: ReturnType<typeof makeStore<StorePayments>>;

  const start = async () => {
    // Cancels the timers of the previous page.
    vi.clearAllTimers();
    store = makeStore(() => sdk.start(world), storage, sdk.source);
    await wait(10);
  };
  const buy = async () => {
    store.payments.buy(rubies());
    await wait(1000);
  };
  /** The placements ask again and again; the player closes the windows. */
  const playOn = async () => {
    for (let minutes = 0; minutes < 3; minutes++) {
      if (store.payments.canCompensate()) store.payments.compensate();
      await wait(60_000);
      if (store.payments.hasUndelivered()) store.payments.deliverNext();
      store.takeRewards();
      await wait();
    }
  };

  beforeEach(async () => {
    vi.spyOn(FullscreenControlButton, 'exitFullscreen').mockImplementation((callback) => callback?.());
    storage = new FakeStorage();
    world = { unfinished: [] };
    await start();
  });

  test('a payment delivers its product once, and is confirmed to the platform', async () => {
    expect(store.payments.getPrice(rubies())).toBe(sdk.price);
    await buy();
    world.end!('paid');
    await wait(3000);
    // Some platforms repeat their answer.
    world.end!('paid');
    await wait(3000);
    expect(store.rewards.map(({ reward }) => reward)).toEqual([{ gold: 200 }]);
    await playOn();
    expect([quarvel.user.gold, quarvel.paymentsHistory.getLastPayment()?.textPrice]).toEqual([215, sdk.price]);
    await start();
    await playOn();
    expect(quarvel.user.gold).toBe(215);
  });

  test.each(['failed', 'cancelled'] as const)('a %s payment is told at once and brings nothing', async (outcome) => {
    await buy();
    world.end!(outcome);
    await wait(2000);
    const notices = sdk.isSilentOnFailure ? [] : ['messages:Product.PurchaseCancelled'];
    expect([store.notices, store.rewards]).toEqual([notices, []]);
  });

  test('an SDK that throws counts as a failed payment', async () => {
    world.isBroken = true;
    await buy();
    expect(store.notices).toEqual(['messages:Product.PurchaseCancelled']);
  });

  test('without an answer nothing happens; a late answer still counts', async () => {
    await buy();
    await wait(TEN_MINUTES);
    expect([store.notices, store.rewards]).toEqual([[], []]);
    world.end!('paid');
    await playOn();
    expect(quarvel.user.gold).toBe(215);
  });

  test('a server that is down after the payment delays only the confirmation', async () => {
    await buy();
    world.isServerDown = true;
    world.end!('paid');
    await playOn();
    world.isServerDown = false;
    await start();
    await playOn();
    expect([quarvel.user.gold, world.unfinished]).toEqual([215, []]);
  });

  test.runIf(sdk.canFindUnfinished)(
    'a purchase that the closed page never heard of arrives after the restart',
    async () => {
      await buy();
      world.isPageClosed = true;
      world.end!('paid');
      world.isPageClosed = false;
      await start();
      await playOn();
      expect([quarvel.user.gold, world.unfinished]).toEqual([215, []]);
    },
  );
});
