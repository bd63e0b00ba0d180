import { vi } from 'vitest';
import { quarvel } from '../../../quarvel';
import { Social } from '../../../social/Social';
import { MobileVkPayments } from '../../mobileVk/MobileVkPayments';
import { VKPayments } from '../../vk/VKPayments';
import type { FakePaymentSdk, Outcome } from './FakePaymentSdk';
import { fakePaymentServer } from './fakePaymentServer';
import { finish, openDialog } from './openDialog';

const events: Record<Outcome, string> = {
  paid: 'onOrderSuccess',
  failed: 'onOrderFail',
  cancelled: 'onOrderCancel',
};
type Order = { item: string };

export const vk: FakePaymentSdk = {
  source: 'web_vk',
  price: '63 руб',
  start(world) {
    const callbacks: Record<string, (id: string) => void> = {};
    const VK = {
      addCallback: (event: string, callback: () => void) => void Object.assign(callbacks, { [event]: callback }),
      callMethod: (_method: string, { item }: Order) =>
        openDialog(world, item, (outcome, id) => callbacks[events[outcome]]!(id)),
    };
    vi.stubGlobal('VK', VK);
    fakePaymentServer(world, {
      '/vkpayments/check/': (body) => {
        finish(world, (body as { orderId: string }).orderId);
        return 'ok';
      },
    });
    return new VKPayments();
  },
};

export const mobileVk: FakePaymentSdk = {
  source: 'mobile_vk',
  price: '63 руб',
  start(world) {
    const showOrderBox = ({ item }: Order, onResult: (code: number) => void) =>
      openDialog(world, item, (outcome) => onResult(outcome === 'paid' ? Social.CODE_SUCCEED : Social.CODE_FAILED));
    Object.assign(quarvel.social, { showOrderBox });
    fakePaymentServer(world, {
      '/vkpayments/mobile/': () => {
        finish(world);
        return 'ok';
      },
    });
    return new MobileVkPayments();
  },
};
