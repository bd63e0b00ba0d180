import { formatAmount } from '../../core/formatAmount';
import { FullscreenControlButton } from '../../hud/controlButtons';
import { quarvel } from '../../quarvel';
import { createCatalogue } from '../../store/catalogue/createCatalogue';
import { describeProduct } from '../../store/describeProduct';
import type { MoneyProduct } from '../../store/MoneyProducts';
import { type OnAnswer, StorePayments } from '../../store/StorePayments';
import { isTester } from '../isTester';
import { getOpenSocial, send } from '../openSocial';
import { getHttpServer } from './getHttpServer';

/** Mobage sells for its own money, and numbers products by their place in the catalogue. */
export class MobagePayments extends StorePayments {
  override calcLoadedPrice(price: number): string {
    return `${formatAmount(this.calcPrice(price))} MC`;
  }

  /** The build's testers pay a hundredth. */
  protected calcPrice(price: number): number {
    const factor = isTester(quarvel.config.sections?.mbga) ? 1 : 100;
    return Math.ceil(+(factor * price).toFixed(6));
  }

  protected override async open(product: MoneyProduct, onAnswer: OnAnswer): Promise<void> {
    const sdk = getOpenSocial();
    const price = this.calcPrice(product.price);
    const item = sdk.newBillingItem({
      SKU_ID: findSku(product.key),
      PRICE: price,
      COUNT: 1,
      NAME: describeProduct(product),
      IMAGE_URL: findImage(product),
    });
    const payment = sdk.newPayment({ ITEMS: [item], AMOUNT: price });
    await new Promise<void>((resolve) => FullscreenControlButton.exitFullscreen(resolve));
    await send((callback) => sdk.requestPayment(payment, callback));
    onAnswer({ result: 'paid' });
  }
}

/** Build settings don't change the numbers. */
export function findSku(key: string): number {
  return Object.keys(createCatalogue({ ...quarvel.config, products: {} })).indexOf(key) + 1;
}

export const findImage = ({ image }: MoneyProduct): string => getHttpServer() + image;
