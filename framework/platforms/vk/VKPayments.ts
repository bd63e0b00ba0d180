import { noop } from '../../core/noop';
import { FullscreenControlButton } from '../../hud/controlButtons';
import { quarvel } from '../../quarvel';
import { askStoreServer, isConfirmed } from '../../store/askStoreServer';
import type { MoneyProduct } from '../../store/MoneyProducts';
import type { Purchase } from '../../store/Purchase';
import { type OnAnswer, StorePayments } from '../../store/StorePayments';
import { getSdk } from './VK';

/** VK sells for its own money. Its server tells ours about each order. */
export class VKPayments extends StorePayments {
  /** VK reports the result of the open order box to callbacks that stay registered. */
  private onAnswer: OnAnswer = noop;

  constructor() {
    super();
    quarvel.social.whenInitialized('vkpayments', () => {
      const sdk = getSdk();
      sdk.addCallback('onOrderSuccess', (id) => this.onAnswer({ result: 'paid', id: String(id) }));
      sdk.addCallback('onOrderCancel', () => this.onAnswer({ result: 'cancelled' }));
      sdk.addCallback('onOrderFail', () => this.onAnswer({ result: 'failed' }));
    });
  }

  override getPrice({ price }: MoneyProduct): string {
    return `${Math.round(21 * price)} руб`;
  }

  protected override open({ key: item }: MoneyProduct, onAnswer: OnAnswer): void {
    this.onAnswer = onAnswer;
    FullscreenControlButton.exitFullscreen(() => getSdk().callMethod('showOrderBox', { type: 'item', item }));
  }

  protected override validate({ id }: Purchase): Promise<boolean> {
    return isConfirmed(() => askStoreServer('POST /vkpayments/check/', { body: { orderId: id! } }));
  }
}
