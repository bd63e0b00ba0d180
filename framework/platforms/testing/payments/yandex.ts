import { quarvel } from '../../../quarvel';
import { YandexPayments } from '../../yandex/YandexPayments';
import type { FakePaymentSdk } from './FakePaymentSdk';
import { fakePaymentServer } from './fakePaymentServer';
import { askInDialog, finish, keyOf } from './openDialog';

const describe = (purchaseToken: string) => ({
  purchaseToken,
  developerPayload: JSON.stringify({ itemId: keyOf(purchaseToken) }),
  signature: 'signature',
});

export const yandex: FakePaymentSdk = {
  source: 'yandex',
  price: '59Р',
  canFindUnfinished: true,
  start(world) {
    const store = {
      purchase: async ({ developerPayload }: { developerPayload: string }) =>
        describe(await askInDialog(world, JSON.parse(developerPayload).itemId)),
      getPurchases: async () => Object.assign(world.unfinished.map(describe), { signature: 'signature' }),
      consumePurchase: async (token: string) => finish(world, token),
    };
    Object.assign(quarvel.social, { isLoggedIn: () => true, ysdk: { getPayments: async () => store } });
    fakePaymentServer(world, { '/yandexpayments/': () => 'ok' });
    return new YandexPayments();
  },
};
