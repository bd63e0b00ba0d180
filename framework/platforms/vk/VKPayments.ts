import { FullscreenControlButton } from '../../hud/controlButtons';
import { quarvel } from '../../quarvel';
import { askStoreServer, isConfirmed } from '../../store/askStoreServer';
import type { MoneyProduct } from '../../store/MoneyProducts';
import type { Purchase } from '../../store/Purchase';
import { SingleDialog } from '../../store/SingleDialog';
import { type OnAnswer, StorePayments } from '../../store/StorePayments';
import { getSdk } from './VK';

/** VK sells for its own money. Its server tells ours about each order. */
export class VKPayments extends StorePayments {
  /** VK reports the result of the open order box to callbacks that stay registered. */
  private readonly dialog = new SingleDialog();

  constructor() {
    super();
    quarvel.social.whenInitialized('vkpayments', () => {
      const sdk = getSdk();
      // The player is logged in by the page's URL, also without the SDK.
      if (!sdk) return;
      sdk.addCallback('onOrderSuccess', (id) => this.dialog.answer({ result: 'paid', id: String(id) }));
      sdk.addCallback('onOrderCancel', () => this.dialog.answer({ result: 'cancelled' }));
      sdk.addCallback('onOrderFail', () => this.dialog.answer({ result: 'failed' }));
    });
  }

  override calcLoadedPrice(price: number): string {
    return `${Math.round(21 * price)} руб`;
  }

  protected override async open({ key: item }: MoneyProduct, onAnswer: OnAnswer): Promise<void> {
    const show = () => getSdk().callMethod('showOrderBox', { type: 'item', item });
    await this.dialog.open(() => FullscreenControlButton.exitFullscreen(show), onAnswer);
  }

  protected override validate({ id }: Purchase): Promise<boolean> {
    return isConfirmed(() => askStoreServer('POST /vkpayments/check/', { body: { orderId: id! } }));
  }
}
