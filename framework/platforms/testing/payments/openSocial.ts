import { vi } from 'vitest';
import { quarvel } from '../../../quarvel';
import { MoneyProducts } from '../../../store/MoneyProducts';
import type { StorePayments } from '../../../store/StorePayments';
import { MobagePayments } from '../../mobage/MobagePayments';
import { NKPayments } from '../../nk/NKPayments';
import { SPMobagePayments } from '../../spMobage/SPMobagePayments';
import type { FakePaymentSdk } from './FakePaymentSdk';
import type { PaymentWorld } from './PaymentWorld';

/** The portals' description of a product. Mobage gets its place in the catalogue, NK only its price. */
interface Payment {
  ITEMS?: [{ SKU_ID: number }];
  AMOUNT: number;
}

function findKey({ ITEMS, AMOUNT }: Payment): string {
  const keys = Object.keys(MoneyProducts);
  return ITEMS
    ? keys[ITEMS[0].SKU_ID - 1]!
    : keys.find((key) => key.startsWith('gold') && Math.floor(10 * MoneyProducts[key]!.price) === AMOUNT)!;
}

const create = (source: string, price: string, Payments: new () => StorePayments): FakePaymentSdk => ({
  source,
  price,
  start(world) {
    const requestPayment = (payment: Payment, callback: (answer: object) => void) =>
      world.openDialog(findKey(payment), (outcome, order) => {
        // These portals book a payment themselves.
        world.finish(order?.id);
        callback({ hadError: () => outcome !== 'paid', getData: () => ({ responseMessage: 'ok' }) });
      });
    const same = (fields: object) => fields;
    vi.stubGlobal('opensocial', { newBillingItem: same, newPayment: same, requestPayment });
    return new Payments();
  },
});

export const mobage = create('mbga', '299 MC', MobagePayments);
export const nk = create('nk', '29EGB', NKPayments);

/** The game server opens a transaction for a product, and the SDK shows it. */
function serveTransactions(world: PaymentWorld): void {
  const keys = new Map<string, string>();
  world.answers.spmbgapayments = ({ path }) => {
    const query = new URLSearchParams(path.split('?')[1]);
    const transactionId = query.get('transactionId');
    if (transactionId) return { transactionId };
    if (query.get('accessToken') !== 'a&b') return {};
    const id = `${world.page}.${keys.size}`;
    keys.set(id, Object.keys(MoneyProducts)[Number(query.get('id')) - 1]!);
    return { transactionId: id, orderId: id };
  };
  const open = (_page: string, transaction: { transactionId: string }, callback: (error?: object) => void) =>
    world.openDialog(keys.get(transaction.transactionId)!, (outcome, order) => {
      world.finish(order?.id);
      callback(outcome === 'paid' ? undefined : {});
    });
  vi.stubGlobal('mobage', { ui: { open }, payment: { clearBacklog: () => {} } });
}

export const spMobage: FakePaymentSdk = {
  source: 'sp_mbga',
  price: '299 MC',
  start(world) {
    const clientData = { checkAccessToken: (callback: () => void) => callback(), token: { accessToken: 'a&b' } };
    Object.assign(quarvel.social, { clientData });
    serveTransactions(world);
    return new SPMobagePayments();
  },
};
