import { FullscreenControlButton } from '../../hud/controlButtons';
import type { MoneyProduct } from '../../store/MoneyProducts';
import { type OnAnswer, StorePayments } from '../../store/StorePayments';
import { getLocalizedText } from '../../ui/text/getLocalizedText';
import { getOpenSocial, send } from '../openSocial';

const calcPrice = (price: number) => Math.floor(10 * price);

/** NK sells for its own money. */
export class NKPayments extends StorePayments {
  override calcLoadedPrice(price: number): string {
    return `${calcPrice(price)}EGB`;
  }

  protected override async open({ price, description }: MoneyProduct, onAnswer: OnAnswer): Promise<void> {
    const sdk = getOpenSocial();
    const payment = sdk.newPayment({ AMOUNT: calcPrice(price), MESSAGE: getLocalizedText(description) });
    await new Promise<void>((resolve) => FullscreenControlButton.exitFullscreen(resolve));
    const answer = await send<{ responseMessage?: string }>((callback) => sdk.requestPayment(payment, callback));
    onAnswer({ result: answer?.responseMessage === undefined ? 'failed' : 'paid' });
  }
}
