import { FullscreenControlButton } from '../../hud/controlButtons';
import { quarvel } from '../../quarvel';
import { CompensatePayments } from '../../store/CompensatePayments';
import { describeProduct } from '../../store/describeProduct';
import type { MoneyProduct } from '../../store/MoneyProducts';
import type { OnAnswer } from '../../store/StorePayments';
import { getLocalizedText } from '../../ui/text/getLocalizedText';
import { isTester } from '../isTester';
import type { OK } from './OK';

/** The payment part of OK's SDK. */
interface PaymentSdk {
  UI: { showPayment(...parameters: (string | number | null)[]): void };
  invokeUIMethod(method: string, ...parameters: (string | number)[]): void;
}

const getSdk = () => (globalThis as unknown as { FAPI?: PaymentSdk }).FAPI;

/** The build's testers pay a small price in debug mode. */
function calcPrice(price: number): number {
  const { debugMode, sections } = quarvel.config;
  return debugMode && isTester(sections?.ok) ? Math.max(1, Math.round(price / 3)) : Math.floor(20 * price);
}

/** OK sells for its own money. */
export class OKPayments extends CompensatePayments {
  protected override readonly basePath = 'okpayments';
  protected readonly attributes: string = '{"type":"social"}';

  override calcLoadedPrice(price: number): string {
    return `${calcPrice(price)} OK`;
  }

  protected override show(product: MoneyProduct, onAnswer: OnAnswer): void {
    const { key, title, price, type, id } = product;
    const sdk = getSdk();
    if (!sdk) throw new Error('OK: the SDK is missing');
    const amount = calcPrice(price);
    this.runCheckPayments(product, onAnswer);
    FullscreenControlButton.exitFullscreen(() => {
      // Only the game server knows the result of a subscription payment.
      if (type === 'subscription') {
        sdk.invokeUIMethod('showPaymentSubscription', id.ok!, amount);
        return;
      }
      (quarvel.social as OK).listeners.showPayment = (result) => {
        const isPaid = result === 'ok';
        if (isPaid) this.setPaymentChecked();
        this.dialog.answer({ result: isPaid ? 'paid' : 'cancelled' });
      };
      const texts = [describeProduct(product), getLocalizedText(title)];
      sdk.UI.showPayment(...texts, key, amount, null, this.attributes, 'ok', 'true');
    });
  }
}
