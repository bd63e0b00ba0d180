import { vi } from 'vitest';
import { quarvel } from '../../quarvel';
import { VKPayments } from '../vk/VKPayments';
import { YandexPayments } from '../yandex/YandexPayments';
import type { FakePaymentSdk, Outcome, PaymentWorld } from './FakePaymentSdk';
import { fakePaymentServer } from './fakePaymentServer';

type Answer<Order> = (outcome: Outcome, order?: Order) => void;

/** Opens the payment dialog. The player is charged once, even when the SDK repeats its answer. */
function openDialog<Order>(world: PaymentWorld, charge: () => Order, answer: Answer<Order>): void {
  if (world.isBroken) throw new Error('SDK');
  let order: Order | undefined;
  world.end = (outcome) => {
    if (outcome === 'paid') order ??= charge();
    if (!world.isPageClosed) answer(outcome, order);
  };
}

const askInDialog = async <Order>(world: PaymentWorld, charge: () => Order): Promise<Order> =>
  new Promise((resolve, reject) =>
    openDialog(world, charge, (outcome, order) => (outcome === 'paid' ? resolve(order!) : reject(new Error(outcome)))),
  );

function remove(list: string[], item: string): void {
  const index = list.indexOf(item);
  if (index >= 0) list.splice(index, 1);
}

let orders = 0;

const yandex: FakePaymentSdk = {
  source: 'yandex',
  price: '59Р',
  canFindUnfinished: true,
  start(world) {
    const store = {
      purchase: ({ developerPayload }: { developerPayload: string }) =>
        askInDialog(world, () => {
          const purchaseToken = `${++orders} ${developerPayload}`;
          world.unfinished.push(purchaseToken);
          return { purchaseToken, developerPayload, signature: 'signature' };
        }),
      getPurchases: async () =>
        Object.assign(
          world.unfinished.map((token) => ({
            purchaseToken: token,
            developerPayload: token.slice(token.indexOf(' ') + 1),
          })),
          { signature: 'signature' },
        ),
      consumePurchase: async (token: string) => remove(world.unfinished, token),
    };
    Object.assign(quarvel.social, { isLoggedIn: () => true, ysdk: { getPayments: async () => store } });
    fakePaymentServer(world, { '/yandexpayments/': () => 'ok' });
    return new YandexPayments();
  },
};

const vk: FakePaymentSdk = {
  source: 'web_vk',
  price: '63 руб',
  start(world) {
    const callbacks: Record<string, (data?: unknown) => void> = {};
    const events: Record<Outcome, string> = {
      paid: 'onOrderSuccess',
      failed: 'onOrderFail',
      cancelled: 'onOrderCancel',
    };
    const VK = {
      addCallback: (event: string, callback: () => void) => void Object.assign(callbacks, { [event]: callback }),
      callMethod() {
        const charge = () => {
          world.unfinished.push(String(++orders));
          return orders;
        };
        openDialog(world, charge, (outcome, id) => callbacks[events[outcome]]!(id));
      },
    };
    vi.stubGlobal('VK', VK);
    fakePaymentServer(world, {
      '/vkpayments/check/': (body) => {
        remove(world.unfinished, (body as { orderId: string }).orderId);
        return 'ok';
      },
    });
    return new VKPayments();
  },
};

export const paymentSdks = [yandex, vk];
