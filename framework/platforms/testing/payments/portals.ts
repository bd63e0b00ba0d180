import { vi } from 'vitest';
import { quarvel } from '../../../quarvel';
import { Social } from '../../../social/Social';
import { MoneyProducts } from '../../../store/MoneyProducts';
import { DraugiemPayments } from '../../draugiem/DraugiemPayments';
import { FotoStranaPayments } from '../../fotostrana/FotoStranaPayments';
import { InstantPayments } from '../../instant/InstantPayments';
import type { FakePaymentSdk } from './FakePaymentSdk';
import { findSold, markReported, type Order } from './PaymentWorld';

export const fotoStrana: FakePaymentSdk = {
  source: 'fotostrana',
  price: '2,99 ФМ',
  start(world) {
    const buyItem = ({ itemId }: { itemId: number }, onResult: (isPaid: boolean) => void) =>
      world.openDialog(
        findSold(({ mymailru }) => mymailru === itemId),
        (outcome, order) => {
          world.finish(order?.id);
          onResult(outcome === 'paid');
        },
      );
    Object.assign(quarvel.social, { buyItem });
    return new FotoStranaPayments();
  },
};

/** The portal's service returns the state of each transaction. */
export const draugiem: FakePaymentSdk = {
  source: 'draugiem',
  price: '2.99 €',
  canFindUnfinished: true,
  start(world) {
    const keys = Object.keys(MoneyProducts);
    quarvel.config.sections = { draugiem: { products: Object.fromEntries(keys.map((key, id) => [key, `${id}`])) } };
    const closings: (() => void)[] = [];
    type Parameters = { id?: string; service?: string };
    const api = (
      action: string,
      _method: string,
      { id, service }: Parameters,
      onResult: (code: number, answer?: object) => void,
    ) => {
      if (world.isBroken) onResult(Social.CODE_FAILED);
      else if (action === 'transactions/create') {
        const transaction = world.dialogs.length;
        const dialog = world.openDialog(keys[Number(service)]!, (outcome) => {
          dialog.isClosed = outcome !== 'paid';
          closings[transaction]?.();
        });
        onResult(Social.CODE_SUCCEED, { transaction: { id: transaction, link: `https://pay/${transaction}` } });
      } else {
        const { order, isClosed } = world.dialogs[Number(id)]!;
        world.finish(markReported(order)?.id);
        onResult(Social.CODE_SUCCEED, { status: order ? 'OK' : isClosed ? 'FAILED' : 'WAITING' });
      }
    };
    Object.assign(quarvel.social, { api });
    vi.stubGlobal('draugiemWindowOpen', (link: string, _width: number, _height: number, onClosed: () => void) => {
      closings[Number(link.split('/').at(-1))] = onClosed;
    });
    return new DraugiemPayments();
  },
};

export const instant: FakePaymentSdk = {
  source: 'instant',
  price: '2,99 EUR',
  canFindUnfinished: true,
  start(world) {
    const describe = ({ id, key }: Order) => ({
      purchaseToken: id,
      productID: MoneyProducts[key]!.id.instant,
      signedRequest: 'signed',
    });
    const payments = {
      onReady: (callback: () => void) => callback(),
      getCatalogAsync: async () => [{ productID: '500gold', price: '2,99 EUR' }],
      purchaseAsync: async ({ productID }: { productID: string }) =>
        describe(await world.askInDialog(findSold(({ instant: storeId }) => storeId === productID))),
      getPurchasesAsync: async () => world.listOpen().map(describe),
      consumePurchaseAsync: async (token: string) => world.finish(token),
    };
    vi.stubGlobal('FBInstant', { getSupportedAPIs: () => ['payments.purchaseAsync'], payments });
    world.answers.instantpayments = () => 'ok';
    return new InstantPayments();
  },
};
