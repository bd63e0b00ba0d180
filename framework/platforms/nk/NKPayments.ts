import { FullscreenControlButton } from '../../hud/controlButtons';
import { describeProduct } from '../../store/describeProduct';
import type { MoneyProduct } from '../../store/MoneyProducts';
import { type OnAnswer, StorePayments } from '../../store/StorePayments';
import { getOpenSocial, send } from '../openSocial';

const calcPrice = (price: number) => Math.floor(10 * price);

/** NK sells for its own money. */
export class NKPayments extends StorePayments {
  override calcLoadedPrice(price: number): string {
    return `${calcPrice(price)}EGB`;
  }

  protected override async open(product: MoneyProduct, onAnswer: OnAnswer): Promise<void> {
    const sdk = getOpenSocial();
    const payment = sdk.newPayment({ AMOUNT: calcPrice(product.price), MESSAGE: describeProduct(product) });
    await new Promise<void>((resolve) => FullscreenControlButton.exitFullscreen(resolve));
    const answer = await send<{ responseMessage?: string }>((callback) => sdk.requestPayment(payment, callback));
    onAnswer({ result: answer?.responseMessage === undefined ? 'failed' : 'paid' });
  }
}
