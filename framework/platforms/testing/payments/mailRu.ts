import { vi } from 'vitest';
import { quarvel } from '../../../quarvel';
import { MyMailRuPayments } from '../../mailRu/MyMailRuPayments';
import { MobileMyMailRuPayments } from '../../mobileMailRu/MobileMyMailRuPayments';
import type { FakePaymentSdk } from './FakePaymentSdk';
import { type Dialog, findSold, markReported, type PaymentWorld } from './PaymentWorld';

const findKey = (service: unknown) => findSold(({ mymailru }) => mymailru === Number(service));

/** The server only says whether a payment waits, not for which product. */
function serve(world: PaymentWorld): void {
  world.answers.mmrupayments = ({ path }) => {
    const [, , action, player] = path.split('/').map(decodeURIComponent);
    const open = world.listOpen(player);
    const order = open.find(({ reportedAt }) => reportedAt) ?? open[0];
    if (action === 'close') world.finish(order?.id);
    else markReported(order);
    return order ? 'ok' : 'none';
  };
}

export const mailRu: FakePaymentSdk = {
  source: 'web_mm',
  price: '59 млк',
  start(world) {
    let onPayment = (_event: { status: string }) => {};
    const showDialog = ({ service_id }: { service_id: number }) =>
      world.openDialog(findKey(service_id), (outcome) =>
        onPayment({ status: outcome === 'paid' ? 'success' : 'closed' }),
      );
    const mailru = {
      app: { events: { incomingPayment: 'payment', paymentDialogStatus: 'status' }, payments: { showDialog } },
      events: {
        listen: (event: string, callback: typeof onPayment) => {
          if (event === 'payment') onPayment = callback;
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
  namesNoProducts: true,
  isSilentOnFailure: true,
  start(world) {
    quarvel.config.sections = { mm: { appId: '5', payments: 'https://pay' } };
    // The window is empty at first.
    vi.stubGlobal('open', () => {
      if (world.isBroken) throw new Error('SDK');
      // The window is the same as before, and its page gone.
      for (const earlier of world.dialogs) earlier.isClosed = true;
      let dialog: Dialog | undefined;
      const location = {
        get href() {
          return '';
        },
        set href(address) {
          dialog = world.openDialog(findKey(new URL(address).searchParams.get('service_id')), () => {});
        },
      };
      const close = () => {
        if (dialog) dialog.isClosed = true;
      };
      return { close, location };
    });
    serve(world);
    return new MobileMyMailRuPayments();
  },
};
