import { vi } from 'vitest';
import { quarvel } from '../../../quarvel';
import { IAPWebViewPayments } from '../../phone/IAPWebViewPayments';
import type { FakePaymentSdk } from './FakePaymentSdk';
import { fakePaymentServer } from './fakePaymentServer';
import { finish, openDialog } from './openDialog';

const app = () => quarvel.payments as IAPWebViewPayments;
const encode = (value: unknown) => encodeURIComponent(JSON.stringify(value));
const product = { name: '500gold', price: '2,49 €', price_currency_code: 'EUR', price_amount_micros: 2_490_000 };
const describe = (orderId: string) => ({
  name: '500gold',
  receipt: { purchaseToken: 'token', packageName: 'game', productId: '500gold', orderId },
});

/** Google Play, behind the app. */
export const android: FakePaymentSdk = {
  source: 'android',
  price: '2,49 €',
  canFindUnfinished: true,
  start(world) {
    const later = (answer: () => void) => void setTimeout(answer, 1);
    const PurchasesPlugin = {
      init: () => later(() => app().onInitialized(true)),
      refresh: (type: string) => later(() => app().onProductRequestSuccess(type, encode([product]))),
      hasProductByName: () => true,
      purchase: (name: string) =>
        openDialog(world, name, (outcome, id) => {
          if (outcome === 'paid') app().onPurchaseSuccess(encode(describe(id)));
          else if (outcome === 'failed') app().onPurchaseFailure('');
          else app().onPurchaseCancelled();
        }),
      compensate: (consumed: string) =>
        later(() => {
          // The listed purchases are settled: consume them.
          for (const id of Object.keys(JSON.parse(consumed))) finish(world, id);
          const [id] = world.unfinished;
          app().onCompensateResult('', id ? encode(describe(id)) : '');
        }),
    };
    vi.stubGlobal('PurchasesPlugin', PurchasesPlugin);
    fakePaymentServer(world, { '/purchasevalidator/': () => ({}) });
    return new IAPWebViewPayments();
  },
};
