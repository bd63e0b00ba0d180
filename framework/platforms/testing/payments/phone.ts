import { vi } from 'vitest';
import { quarvel } from '../../../quarvel';
import { MoneyProducts, type StoreIds } from '../../../store/MoneyProducts';
import { IAPWebViewPayments } from '../../phone/IAPWebViewPayments';
import type { FakePaymentSdk } from './FakePaymentSdk';
import { findSold, markReported, type Order, type Outcome, type PaymentWorld } from './PaymentWorld';

const app = () => quarvel.payments as IAPWebViewPayments;
const encode = (value: unknown) => encodeURIComponent(JSON.stringify(value));
/** The app answers a call of the page a moment later. */
const later = (answer: () => void) => void setTimeout(answer, 1);

const listPrices = (system: 'android' | 'ios') =>
  encode(
    Object.values(MoneyProducts).map(({ id }) => ({
      name: id[system],
      price: '2,49 €',
      price_currency_code: 'EUR',
      price_amount_micros: 2_490_000,
    })),
  );

/** Opens the store's sheet; `describe` returns the purchase record. */
function sell(world: PaymentWorld, isSold: (ids: StoreIds) => boolean, describe: (order: Order) => object): void {
  const answers: Record<Outcome, (order: Order) => void> = {
    paid: (order) => app().onPurchaseSuccess(encode(describe(order))),
    failed: () => app().onPurchaseFailure(''),
    cancelled: () => app().onPurchaseCancelled(),
  };
  world.openDialog(findSold(isSold), (outcome, order) => answers[outcome](order!));
}

const describeForGoogle = ({ id: orderId, key }: Order) => {
  const name = MoneyProducts[key]!.id.android;
  return { name, receipt: { purchaseToken: 'token', packageName: 'game', productId: name, orderId } };
};

/** Google Play, behind the app. */
export const android: FakePaymentSdk = {
  source: 'android',
  price: '2,49 €',
  canFindUnfinished: true,
  isInApp: true,
  start(world) {
    vi.stubGlobal('navigator', { userAgent: 'Android', language: 'en-GB' });
    const PurchasesPlugin = {
      init: () => later(() => app().onInitialized(true)),
      refresh: (type: string) => later(() => app().onProductRequestSuccess(type, listPrices('android'))),
      hasProductByName: () => true,
      purchase: (name: string) => sell(world, (ids) => ids.android === name, describeForGoogle),
      compensate: (consumed: string) =>
        later(() => {
          // The listed purchases are settled: consume them.
          for (const id of Object.keys(JSON.parse(consumed))) world.finish(id);
          const order = markReported(world.orders.find(({ isFinished }) => !isFinished));
          app().onCompensateResult('', order ? encode(describeForGoogle(order)) : '');
        }),
    };
    vi.stubGlobal('PurchasesPlugin', PurchasesPlugin);
    world.answers.purchasevalidator = () => ({});
    return new IAPWebViewPayments();
  },
};

const describeForApple = ({ id: orderId, key }: Order) => {
  const name = MoneyProducts[key]!.id.ios;
  return { name, orderId, receipt: orderId, productId: name, packageName: 'game' };
};

/** The App Store, behind the app. It has no list of purchases, but reports missed ones at the next start. */
export const ios: FakePaymentSdk = {
  source: 'ios',
  price: '2,49 €',
  canFindUnfinished: true,
  isInApp: true,
  start(world) {
    vi.stubGlobal('navigator', { userAgent: 'iPhone', language: 'en-GB' });
    type Message = { action: string; type: string; productName: string };
    const answers: Record<string, (message: Message) => void> = {
      init: () => {
        app().onInitialized(true);
        for (const order of world.orders.filter(({ reportedAt }) => reportedAt === undefined))
          app().onPurchaseSuccess(encode(describeForApple(markReported(order)!)));
      },
      refresh: ({ type }) => app().onProductRequestSuccess(type, listPrices('ios')),
    };
    const postMessage = (message: Message) => {
      if (message.action === 'purchase') sell(world, ({ ios: name }) => name === message.productName, describeForApple);
      else later(() => answers[message.action]?.(message));
    };
    vi.stubGlobal('webkit', { messageHandlers: { purchase: { postMessage } } });
    world.answers.purchasevalidator = ({ body }) => {
      world.finish((body as { receipt: string }).receipt);
      return {};
    };
    return new IAPWebViewPayments();
  },
};
