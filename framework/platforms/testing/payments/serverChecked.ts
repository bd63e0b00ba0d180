import { vi } from 'vitest';
import { quarvel } from '../../../quarvel';
import { FacebookPayments } from '../../facebook/FacebookPayments';
import { MobileOKPayments } from '../../mobileOk/MobileOKPayments';
import { OKPayments } from '../../ok/OKPayments';
import type { FakePaymentSdk, PaymentWorld } from './FakePaymentSdk';
import { fakePaymentServer } from './fakePaymentServer';
import { finish, keyOf, openDialog } from './openDialog';

/** These platforms report payments to the game server. */
function serve(world: PaymentWorld, path: string): void {
  const confirm = () => {
    finish(world);
    return 'ok';
  };
  fakePaymentServer(world, {
    [`/${path}/check/`]: () => (world.unfinished.length > 0 ? 'ok' : 'none'),
    [`/${path}/compensate/`]: () => (world.unfinished[0] ? keyOf(world.unfinished[0]) : 'none'),
    [`/${path}/validate/`]: confirm,
    [`/${path}/compensatevalidate/`]: confirm,
  });
}

const createOk = (source: string, Payments: typeof OKPayments): FakePaymentSdk => ({
  source,
  price: '59 OK',
  canFindUnfinished: true,
  start(world) {
    const listeners: Record<string, (result: string) => void> = {};
    Object.assign(quarvel.social, { listeners });
    const showPayment = (_description: string, _title: string, key: string) =>
      openDialog(world, key, (outcome) => listeners.showPayment!(outcome === 'paid' ? 'ok' : 'cancel'));
    vi.stubGlobal('FAPI', { UI: { showPayment } });
    serve(world, 'okpayments');
    return new Payments();
  },
});

export const ok = createOk('web_ok', OKPayments);
export const mobileOk = createOk('mobile_ok', MobileOKPayments);

export const facebook: FakePaymentSdk = {
  source: 'facebook',
  price: '$ 2.99',
  canFindUnfinished: true,
  start(world) {
    const pay = (_request: object, onResult: (code: number, answer?: object) => void) =>
      openDialog(world, 'gold500', (outcome) => {
        if (outcome === 'paid') onResult(0, { status: 'completed' });
        else onResult(outcome === 'cancelled' ? 1383010 : 1, { error_code: 1 });
      });
    Object.assign(quarvel.social, { agent: { pay } });
    serve(world, 'fbpayments');
    return new FacebookPayments();
  },
};
