import { quarvel } from '../../../quarvel';
import { YandexPayments } from '../../yandex/YandexPayments';
import type { FakePaymentSdk } from './FakePaymentSdk';
import { findSold, type Order } from './PaymentWorld';

const describe = ({ id, key }: Order) => ({
  purchaseToken: id,
  developerPayload: JSON.stringify({ itemId: key }),
  signature: 'signature',
});

export const yandex: FakePaymentSdk = {
  source: 'yandex',
  price: '59Р',
  canFindUnfinished: true,
  start(world) {
    const store = {
      purchase: async ({ id }: { id: string }) =>
        describe(await world.askInDialog(findSold(({ yandex: storeId }) => storeId === id))),
      getPurchases: async () => Object.assign(world.listOpen().map(describe), { signature: 'signature' }),
      consumePurchase: async (token: string) => world.finish(token),
    };
    Object.assign(quarvel.social, { isLoggedIn: () => true, ysdk: { getPayments: async () => store } });
    world.answers.yandexpayments = () => 'ok';
    return new YandexPayments();
  },
};
