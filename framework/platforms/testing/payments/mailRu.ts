import { vi } from 'vitest';
import { quarvel } from '../../../quarvel';
import { MyMailRuPayments } from '../../mailRu/MyMailRuPayments';
import { MobileMyMailRuPayments } from '../../mobileMailRu/MobileMyMailRuPayments';
import type { FakePaymentSdk, PaymentWorld } from './FakePaymentSdk';
import { fakePaymentServer } from './fakePaymentServer';
import { finish, openDialog } from './openDialog';

const serve = (world: PaymentWorld) =>
  fakePaymentServer(world, {
    '/mmrupayments/check/': () => (world.unfinished.length > 0 ? 'ok' : 'none'),
    '/mmrupayments/close/': () => finish(world),
  });

export const mailRu: FakePaymentSdk = {
  source: 'web_mm',
  price: '59 млк',
  start(world) {
    let onPayment = (_event: { status: string }) => {};
    const mailru = {
      app: {
        events: { incomingPayment: 'payment' },
        payments: {
          showDialog: () =>
            openDialog(world, 'gold500', (outcome) => onPayment({ status: outcome === 'paid' ? 'success' : 'closed' })),
        },
      },
      events: {
        listen: (_event: string, callback: typeof onPayment) => {
          onPayment = callback;
        },
      },
    };
    vi.stubGlobal('mailru', mailru);
    serve(world);
    return new MyMailRuPayments();
  },
};

/** Pays in a window that doesn't report its result. */
export const mobileMailRu: FakePaymentSdk = {
  source: 'mobile_mm',
  price: '59 млк',
  canFindUnfinished: true,
  isSilentOnFailure: true,
  start(world) {
    quarvel.config.sections = { mm: { appId: '5', payments: 'https://pay' } };
    vi.stubGlobal('open', () => {
      openDialog(world, 'gold500', () => {});
      return { close: () => {}, location: { href: '' } };
    });
    serve(world);
    return new MobileMyMailRuPayments();
  },
};
