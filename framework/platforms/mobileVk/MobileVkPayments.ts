import { quarvel } from '../../quarvel';
import { Social } from '../../social/Social';
import { askStoreServer, isConfirmed } from '../../store/askStoreServer';
import type { MoneyProduct } from '../../store/MoneyProducts';
import { SingleDialog } from '../../store/SingleDialog';
import { type OnAnswer, StorePayments } from '../../store/StorePayments';
import { MobileVk } from './MobileVk';

/** VK's apps and its mobile site. Apple doesn't let the iOS app sell for VK's money. */
export class MobileVkPayments extends StorePayments {
  private readonly dialog = new SingleDialog();

  override isAvailable(): boolean {
    return MobileVk.getPlatfrom() !== 'html5_ios';
  }

  override calcLoadedPrice(price: number): string {
    return `${Math.round(21 * price)} руб`;
  }

  protected override async open({ key: item }: MoneyProduct, onAnswer: OnAnswer): Promise<void> {
    if (!this.isAvailable()) {
      onAnswer({ result: 'failed', error: 'messages:InstantPayments.NotAvailable' });
      return;
    }
    const show = () =>
      (quarvel.social as MobileVk).showOrderBox({ type: 'item', item }, (code) =>
        this.dialog.answer({ result: code === Social.CODE_SUCCEED ? 'paid' : 'failed' }),
      );
    await this.dialog.open(show, onAnswer);
  }

  protected override validate(): Promise<boolean> {
    return isConfirmed(() => askStoreServer('POST /vkpayments/mobile/', { body: { userId: quarvel.user.id } }));
  }
}
