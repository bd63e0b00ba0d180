import { vi } from 'vitest';
import { quarvel } from '../../../quarvel';
import type { StorePayments } from '../../../store/StorePayments';
import { MobagePayments } from '../../mobage/MobagePayments';
import { NKPayments } from '../../nk/NKPayments';
import { SPMobagePayments } from '../../spMobage/SPMobagePayments';
import type { FakePaymentSdk } from './FakePaymentSdk';
import { fakePaymentServer } from './fakePaymentServer';
import { finish, openDialog } from './openDialog';

const create = (source: string, price: string, Payments: new () => StorePayments): FakePaymentSdk => ({
  source,
  price,
  start(world) {
    const requestPayment = (_payment: object, callback: (answer: object) => void) =>
      openDialog(world, 'gold500', (outcome, id) => {
        // These portals book a payment themselves.
        finish(world, id);
        callback({ hadError: () => outcome !== 'paid', getData: () => ({ responseMessage: 'ok' }) });
      });
    const same = (fields: object) => fields;
    vi.stubGlobal('opensocial', { newBillingItem: same, newPayment: same, requestPayment });
    return new Payments();
  },
});

export const mobage = create('mbga', '299 MC', MobagePayments);
export const nk = create('nk', '29EGB', NKPayments);

export const spMobage: FakePaymentSdk = {
  source: 'sp_mbga',
  price: '299 MC',
  start(world) {
    const open = (_page: string, _transaction: object, callback: (error?: object) => void) =>
      openDialog(world, 'gold500', (outcome) => callback(outcome === 'paid' ? undefined : {}));
    vi.stubGlobal('mobage', { ui: { open }, payment: { clearBacklog: () => finish(world) } });
    const clientData = { checkAccessToken: (callback: () => void) => callback(), token: { accessToken: 'a&b' } };
    Object.assign(quarvel.social, { clientData });
    fakePaymentServer(world, {
      '/spmbgapayments?': (_body, path) =>
        path.includes('accessToken=a%26b') ? { transactionId: 't', orderId: 'o' } : {},
      '/spmbgapayments/old?': () => ({ transactionId: 't' }),
    });
    return new SPMobagePayments();
  },
};
