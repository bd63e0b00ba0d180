import { vi } from 'vitest';
import { quarvel } from '../../../quarvel';
import { FacebookPayments } from '../../facebook/FacebookPayments';
import { MobileOKPayments } from '../../mobileOk/MobileOKPayments';
import { OKPayments } from '../../ok/OKPayments';
import type { FakePaymentSdk } from './FakePaymentSdk';
import { findSold, markReported, type Order, type PaymentWorld } from './PaymentWorld';

/**
 * These platforms report payments to the game server. It names one product at a time, and confirms only payments that
 * it has reported to the game.
 */
function serve(world: PaymentWorld, path: string): void {
  let named: Order | undefined;
  world.answers[path] = ({ path: address }) => {
    const [, , action, ...rest] = address.split('/').map(decodeURIComponent);
    const open = world.listOpen(rest.at(-1));
    if (action === 'check') return markReported(open.at(-1)) ? 'ok' : 'none';
    if (action === 'compensate') {
      named = markReported(open[0]);
      return named?.key ?? 'none';
    }
    world.finish(action === 'validate' ? open.find(({ reportedAt }) => reportedAt)?.id : named?.id);
    return 'ok';
  };
}

const createOk = (source: string, Payments: typeof OKPayments): FakePaymentSdk => ({
  source,
  price: '59 OK',
  canFindUnfinished: true,
  start(world) {
    const listeners: Record<string, (result: string) => void> = {};
    Object.assign(quarvel.social, { listeners });
    const showPayment = (_description: string, _title: string, key: string) =>
      world.openDialog(key, (outcome) => {
        // The portal's page forgets a callback after its first answer.
        const { showPayment: answer } = listeners;
        delete listeners.showPayment;
        answer?.(outcome === 'paid' ? 'ok' : 'cancel');
      });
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
    const pay = ({ product }: { product: string }, onResult: (code: number, answer?: object) => void) =>
      world.openDialog(
        findSold(({ facebook: page }) => product.endsWith(`/${page}`)),
        (outcome) => {
          if (outcome === 'paid') onResult(0, { status: 'completed' });
          else onResult(outcome === 'cancelled' ? 1383010 : 1, { error_code: 1 });
        },
      );
    Object.assign(quarvel.social, { agent: { pay } });
    serve(world, 'fbpayments');
    return new FacebookPayments();
  },
};
