import './testing/payments/fakePage';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { Messages } from '../core/Messages';
import { quarvel } from '../quarvel';
import { findMoneyProduct } from '../store/MoneyProducts';
import type { IAPWebViewPayments } from './phone/IAPWebViewPayments';
import { paymentSdks } from './testing/payments';
import { Buyer } from './testing/payments/Buyer';
import type { FakePaymentSdk } from './testing/payments/FakePaymentSdk';

vi.spyOn(console, 'log').mockReturnValue();

const CHEAP = 'gold500';
const DEAR = 'gold25000';
const PACK = 'gold1800';

interface Story {
  title: string;
  play(buyer: Buyer): Promise<void>;
  /** Chooses the platforms on which this can happen; all by default. */
  isPossible?: (sdk: FakePaymentSdk) => boolean;
}

const buy = async (buyer: Buyer, key: string) => {
  buyer.buy(key);
  await buyer.wait(1);
  return buyer.payments.dialogs.at(-1)!;
};
/** Buys a product and takes it. */
const buyAll = async (buyer: Buyer, key: string) => {
  const dialog = await buy(buyer, key);
  dialog.end('paid');
  await buyer.wait(2);
  buyer.closeWindows();
};

const canFind = ({ canFindUnfinished = false }: FakePaymentSdk) => canFindUnfinished;

/** The game server knows the payments, and names their products. */
const isCheckedByServer = ({ source }: FakePaymentSdk) => ['facebook', 'web_ok', 'mobile_ok'].includes(source);

const stories: Story[] = [
  {
    title: 'the platform repeats its answer',
    async play(buyer) {
      const dialog = await buy(buyer, CHEAP);
      dialog.end('paid');
      dialog.answer('paid');
      await buyer.wait(2);
      buyer.closeWindows();
      await buyer.play(20);
    },
  },
  {
    title: 'the platform answers after ten minutes',
    async play(buyer) {
      const dialog = await buy(buyer, CHEAP);
      await buyer.wait(600);
      dialog.end('paid');
      await buyer.wait(2);
      buyer.closeWindows();
      await buyer.play(20);
    },
  },
  {
    title: 'the game server fails after the payment',
    async play(buyer) {
      const dialog = await buy(buyer, CHEAP);
      buyer.line.isDown = true;
      dialog.end('paid');
      await buyer.wait(10);
      buyer.closeWindows();
      await buyer.wait(300);
      await buyer.crash();
      buyer.line.isDown = false;
    },
  },
  {
    title: 'the game server refuses the bookkeeping for good',
    isPossible: ({ source }) => ['instant', 'yandex'].includes(source),
    async play(buyer) {
      buyer.line.refused = /addpayment/i;
      await buyAll(buyer, CHEAP);
    },
  },
  {
    title: 'the payment arrives after the page was closed',
    isPossible: canFind,
    async play(buyer) {
      const dialog = await buy(buyer, CHEAP);
      await buyer.crash();
      dialog.pay();
    },
  },
  {
    title: 'of two open dialogs, the first is paid',
    async play(buyer) {
      const dialog = await buy(buyer, DEAR);
      await buyer.wait(5);
      await buy(buyer, CHEAP);
      dialog.end('paid');
      await buyer.wait(5);
      buyer.closeWindows();
      await buyAll(buyer, CHEAP);
    },
  },
  {
    title: 'two open dialogs are paid in turn',
    async play(buyer) {
      const first = await buy(buyer, DEAR);
      await buyer.wait(5);
      const second = await buy(buyer, CHEAP);
      first.end('paid');
      await buyer.wait(5);
      buyer.closeWindows();
      second.end('paid');
      await buyer.wait(5);
      buyer.closeWindows();
      await buyAll(buyer, DEAR);
    },
  },
  {
    title: 'the platform reports the payment while the dialog still shows its thanks',
    async play(buyer) {
      const dialog = await buy(buyer, CHEAP);
      await buyer.wait(60);
      dialog.pay();
      await buyer.wait(400);
      dialog.answer('paid');
    },
  },
  {
    title: 'after an interrupted payment, another one is cancelled',
    isPossible: canFind,
    async play(buyer) {
      const dialog = await buy(buyer, CHEAP);
      await buyer.crash();
      dialog.pay();
      const other = await buy(buyer, DEAR);
      await buyer.wait(10);
      other.answer('cancelled');
    },
  },
  {
    title: 'an interrupted payment is repeated',
    isPossible: canFind,
    async play(buyer) {
      const dialog = await buy(buyer, CHEAP);
      await buyer.wait(2);
      dialog.pay();
      buyer.line.isDown = true;
      await buyer.crash();
      await buyer.wait(20);
      buyer.line.isDown = false;
      await buyAll(buyer, CHEAP);
    },
  },
  {
    title: 'the server confirms without an answer, and the product is bought again',
    async play(buyer) {
      buyer.line.unanswered = /validate/;
      await buyAll(buyer, CHEAP);
      await buyer.wait(5);
      (await buy(buyer, CHEAP)).pay();
      await buyer.crash();
      buyer.line.unanswered = undefined;
    },
  },
  {
    title: 'during a dialog, the server lists another payment first',
    isPossible: isCheckedByServer,
    async play(buyer) {
      const cancelled = await buy(buyer, DEAR);
      buyer.payments.charge(CHEAP, 'ann');
      await buyer.wait(10);
      cancelled.answer('cancelled');
      await buyer.wait(10);
      buyer.closeWindows();
      await buyer.wait(10);
      const paid = await buy(buyer, DEAR);
      buyer.payments.charge(CHEAP, 'ann');
      paid.end('paid');
      await buyer.wait(2);
      buyer.closeWindows();
    },
  },
  {
    title: 'the next payment is cancelled, or paid, before the server has confirmed the last one',
    async play(buyer) {
      await buyAll(buyer, CHEAP);
      (await buy(buyer, DEAR)).answer('cancelled');
      await buyer.wait(60);
      await buyAll(buyer, CHEAP);
      await buyAll(buyer, CHEAP);
    },
  },
  {
    title: 'the page is closed after the delivery, and the game goes on on another device',
    async play(buyer) {
      await buyAll(buyer, CHEAP);
      await buyer.wait(0.5);
      await buyer.leave({ goesToOther: true });
      await buyer.play(60);
    },
  },
  {
    title: 'the page is killed before the delivery, and the game goes on on another device',
    async play(buyer) {
      (await buy(buyer, CHEAP)).end('paid');
      await buyer.wait(2);
      await buyer.crash({ goesToOther: true });
      await buyer.play(400);
      buyer.closeWindows();
      await buyer.play(60);
    },
  },
  {
    title: 'two devices that replace each other find payments for the same product',
    isPossible: isCheckedByServer,
    async play(buyer) {
      const findAndPlay = async (seconds: number) => {
        await buyer.wait(10);
        buyer.closeWindows();
        await buyer.play(seconds);
      };
      (await buy(buyer, CHEAP)).pay();
      await buyer.crash();
      await findAndPlay(100);
      buyer.line.isDown = true;
      await buyer.play(300);
      buyer.payments.charge(CHEAP, 'ann');
      buyer.line.isDown = false;
      // The other device doesn't learn in time that its progress is outdated.
      buyer.line.refused = /newsync/;
      await buyer.crash({ goesToOther: true });
      await findAndPlay(250);
      buyer.line.refused = undefined;
      await buyer.wait(100);
    },
  },
  {
    title: 'another player uses the browser before the delivery',
    isPossible: ({ isInApp }) => !isInApp,
    async play(buyer) {
      (await buy(buyer, CHEAP)).end('paid');
      await buyer.wait(2);
      await buyer.leave();
      await buyer.wait(10);
      await buyer.changePlayer('bob');
      await buyer.play(10);
    },
  },
  {
    title: 'a guest buys, and then logs in to an older game',
    isPossible: ({ isInApp = false }) => isInApp,
    async play(buyer) {
      await buyer.play(1000);
      await buyer.beginAsGuest();
      await buyer.play(10);
      await buyAll(buyer, CHEAP);
      await buyer.play(60);
      buyer.login();
      await buyer.wait(60);
    },
  },
];

describe.each(paymentSdks)('$source', (sdk) => {
  let buyer: Buyer;
  beforeEach(async () => {
    buyer = new Buyer(sdk);
    await buyer.play(10);
  });

  test.each(stories.filter(({ isPossible }) => isPossible?.(sdk) ?? true))(
    'each payment brings its product once: $title',
    async ({ play }) => {
      await play(buyer);
      expect([await buyer.settle(), buyer.payments.orders.length > 0]).toEqual(['', true]);
    },
  );

  test("prices and the history of payments are in the platform's currency", async () => {
    const { payments } = quarvel;
    expect(payments.getPrice(findMoneyProduct(CHEAP)!)).toBe(sdk.price);
    // The old price of a sale.
    expect(payments.calcLoadedPrice(29.99)).toMatch(/\d/);
    expect(payments.calcLoadedPrice(29.99)).not.toBe(sdk.price);
    await buyAll(buyer, CHEAP);
    await buyer.wait(10);
    expect(quarvel.paymentsHistory.getLastPayment()?.textPrice).toBe(sdk.price);
  });

  test('the payment dialog gets no text with an unfilled placeholder', async () => {
    Messages.setDictionary({ 'Shop.Gold500.Title': 'Stack', 'Shop.Gold500.Description': 'Stack: %{gold}!' });
    const onFault = vi.spyOn(Messages, 'onFault').mockReset();
    await buy(buyer, CHEAP);
    expect(onFault.mock.calls).toEqual([]);
  });

  test.each(['failed', 'cancelled'] as const)(
    'a %s payment shows a notice at once and delivers nothing',
    async (outcome) => {
      const dialog = await buy(buyer, CHEAP);
      dialog.end(outcome);
      await buyer.wait(2);
      const notices = sdk.isSilentOnFailure ? [] : ['messages:Product.PurchaseCancelled'];
      expect([buyer.notices, buyer.windows.rewards]).toEqual([notices, []]);
    },
  );

  test('an SDK that throws counts as a failed payment', async () => {
    buyer.payments.isBroken = true;
    await buy(buyer, CHEAP);
    expect(buyer.notices).toEqual(['messages:Product.PurchaseCancelled']);
  });
});

test.each(paymentSdks.filter(isCheckedByServer))(
  'a build without a game server trusts the payment dialog: $source',
  async (sdk) => {
    const buyer = new Buyer(sdk);
    await buyer.play(10);
    quarvel.flags.norest = true;
    await buyAll(buyer, CHEAP);
    await buyer.wait(10);
    quarvel.flags.norest = false;
    expect([quarvel.paymentsHistory.isPayer(), quarvel.payments.book?.open]).toEqual([true, []]);
  },
);

test.each([
  { place: 'the shop', focus: 'ShopWindow', next: 'ReloadWindow' },
  { place: 'another flow', focus: 'MinesweeperScene', next: 'MinesweeperScene' },
])('a payment on outdated progress is cancelled, and $place ends in $next', async ({ focus, next }) => {
  const buyer = new Buyer(paymentSdks.find(({ source }) => source === 'web_ok')!);
  await buyer.play(10);
  quarvel.metha.grabFocus('ShopWindow');
  quarvel.synchronizer.incoming!.receive({ users: { gold: 15, progressCompare: 1e6 } });
  buyer.buy(CHEAP);
  quarvel.metha.focus = focus;
  await buyer.wait(0.1);
  expect([quarvel.metha.focus, buyer.payments.dialogs]).toEqual([next, []]);
});

test('a purchase on Instant Games whose signature the server refuses is consumed, but is no sale', async () => {
  const buyer = new Buyer(paymentSdks.find(({ source }) => source === 'instant')!);
  await buyer.play(10);
  buyer.line.refused = /instantpayments.validate/;
  await buyAll(buyer, CHEAP);
  await buyer.wait(10);
  expect([quarvel.paymentsHistory.isPayer(), buyer.payments.listOpen()]).toEqual([false, []]);
});

const app = paymentSdks.find(({ source }) => source === 'android')!;

test.each([
  { key: CHEAP, place: 'game', isAtOnce: true },
  { key: CHEAP, place: 'mine', isAtOnce: true },
  { key: CHEAP, place: 'chat', isAtOnce: false },
  { key: PACK, place: 'mine', isAtOnce: false },
  { key: PACK, place: 'battle', isAtOnce: false },
] as const)(
  'a late payment opens by itself where all of it can be paid: $key, approved in the scene "$place"',
  async ({ key, place, isAtOnce }) => {
    const buyer = new Buyer(app);
    await buyer.play(10);
    const dialog = await buy(buyer, key);
    // The wait window closes.
    await buyer.wait(5);
    buyer.closeWindows();
    await buyer.go(place);
    await buyer.wait(30);
    dialog.end('paid');
    await buyer.wait(1);
    expect(buyer.windows.rewards).toHaveLength(isAtOnce ? 1 : 0);
    await buyer.go('game');
    await buyer.wait(1);
    expect(buyer.windows.rewards).toHaveLength(1);
    expect(await buyer.settle()).toBe('');
  },
);

test.each([0, 60])(
  'a pack chosen in the phone store and paid after %i seconds waits for the island',
  async (seconds) => {
    const buyer = new Buyer(app);
    await buyer.play(10);
    await buyer.go('chat');
    (quarvel.payments as IAPWebViewPayments).onRequestStoreProduct(findMoneyProduct(PACK)!.id.android!);
    await buyer.wait(1 + seconds);
    buyer.payments.dialogs.at(-1)!.end('paid');
    await buyer.wait(20);
    await buyer.go('game');
    await buyer.wait(1);
    expect(buyer.windows.rewards).toHaveLength(1);
  },
);

test('a player who restarts after a payment finds its reward on the island', async () => {
  const buyer = new Buyer(app);
  await buyer.play(10);
  (await buy(buyer, CHEAP)).pay();
  await buyer.crash();
  await buyer.wait(5);
  expect(buyer.windows.rewards).toHaveLength(1);
});
