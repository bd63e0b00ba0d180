import { vi } from 'vitest';
import { quarvel } from '../../../quarvel';
import { Social } from '../../../social/Social';
import { MobileVkPayments } from '../../mobileVk/MobileVkPayments';
import { VKPayments } from '../../vk/VKPayments';
import type { FakePaymentSdk } from './FakePaymentSdk';
import type { Outcome } from './PaymentWorld';

const events: Record<Outcome, string> = {
  paid: 'onOrderSuccess',
  failed: 'onOrderFail',
  cancelled: 'onOrderCancel',
};
type Item = { item: string };

export const vk: FakePaymentSdk = {
  source: 'web_vk',
  price: '63 руб',
  start(world) {
    const callbacks: Record<string, (id?: string) => void> = {};
    const VK = {
      addCallback: (event: string, callback: () => void) => void Object.assign(callbacks, { [event]: callback }),
      callMethod: (_method: string, { item }: Item) =>
        world.openDialog(item, (outcome, order) => callbacks[events[outcome]]!(order?.id)),
    };
    vi.stubGlobal('VK', VK);
    world.answers.vkpayments = ({ body }) => {
      world.finish((body as { orderId: string }).orderId);
      return 'ok';
    };
    return new VKPayments();
  },
};

export const mobileVk: FakePaymentSdk = {
  source: 'mobile_vk',
  price: '63 руб',
  start(world) {
    // VK's client doesn't say which dialog has ended.
    const waiting: ((code: number) => void)[] = [];
    const showOrderBox = ({ item }: Item, onResult: (code: number) => void) => {
      waiting.push(onResult);
      world.openDialog(item, (outcome) => {
        for (const callback of waiting.splice(0))
          callback(outcome === 'paid' ? Social.CODE_SUCCEED : Social.CODE_FAILED);
      });
    };
    Object.assign(quarvel.social, { showOrderBox });
    world.answers.vkpayments = ({ body }) => {
      const { userId } = body as { userId: string };
      world.finish(world.listOpen(userId).find(({ reportedAt }) => reportedAt)?.id);
      return 'ok';
    };
    return new MobileVkPayments();
  },
};
