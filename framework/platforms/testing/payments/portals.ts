import { vi } from 'vitest';
import { quarvel } from '../../../quarvel';
import { Social } from '../../../social/Social';
import { DraugiemPayments } from '../../draugiem/DraugiemPayments';
import { FotoStranaPayments } from '../../fotostrana/FotoStranaPayments';
import { InstantPayments } from '../../instant/InstantPayments';
import type { FakePaymentSdk } from './FakePaymentSdk';
import { fakePaymentServer } from './fakePaymentServer';
import { askInDialog, finish, openDialog } from './openDialog';

export const fotoStrana: FakePaymentSdk = {
  source: 'fotostrana',
  price: '2,99 ФМ',
  start(world) {
    const buyItem = ({ forwardData }: { forwardData: string }, onResult: (isPaid: boolean) => void) =>
      openDialog(world, forwardData, (outcome, id) => {
        finish(world, id);
        onResult(outcome === 'paid');
      });
    Object.assign(quarvel.social, { buyItem });
    return new FotoStranaPayments();
  },
};

/** The portal's service returns the state of a transaction. */
export const draugiem: FakePaymentSdk = {
  source: 'draugiem',
  price: '2.99 €',
  canFindUnfinished: true,
  start(world) {
    quarvel.config.sections = { draugiem: { products: { gold500: '7' } } };
    const api = (action: string, { id }: { id?: string }, onResult: (code: number, answer?: object) => void) => {
      if (world.isBroken) onResult(Social.CODE_FAILED);
      else if (action === 'transactions/create') {
        world.status = 'WAITING';
        onResult(Social.CODE_SUCCEED, { transaction: { id: 'd1', link: 'https://pay' } });
      } else {
        if (world.unfinished.length > 0) world.status = 'OK';
        finish(world);
        onResult(Social.CODE_SUCCEED, { status: id === 'd1' ? world.status : 'FAILED' });
      }
    };
    Object.assign(quarvel.social, { api });
    vi.stubGlobal('draugiemWindowOpen', (_link: string, _width: number, _height: number, onClosed: () => void) =>
      openDialog(world, 'gold500', (outcome) => {
        if (outcome !== 'paid') world.status = 'FAILED';
        onClosed();
      }),
    );
    return new DraugiemPayments();
  },
};

export const instant: FakePaymentSdk = {
  source: 'instant',
  price: '2,99 EUR',
  canFindUnfinished: true,
  start(world) {
    const describe = (purchaseToken: string) => ({ purchaseToken, productID: '500gold', signedRequest: 'signed' });
    const payments = {
      onReady: (callback: () => void) => callback(),
      getCatalogAsync: async () => [{ productID: '500gold', price: '2,99 EUR' }],
      purchaseAsync: async ({ productID }: { productID: string }) => describe(await askInDialog(world, productID)),
      getPurchasesAsync: async () => world.unfinished.map(describe),
      consumePurchaseAsync: async (token: string) => finish(world, token),
    };
    vi.stubGlobal('FBInstant', { getSupportedAPIs: () => ['payments.purchaseAsync'], payments });
    fakePaymentServer(world, { '/instantpayments/': () => 'ok' });
    return new InstantPayments();
  },
};
