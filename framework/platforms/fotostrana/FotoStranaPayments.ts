import { quarvel } from '../../quarvel';
import { describeProduct } from '../../store/describeProduct';
import type { MoneyProduct } from '../../store/MoneyProducts';
import { SingleDialog } from '../../store/SingleDialog';
import { type OnAnswer, StorePayments } from '../../store/StorePayments';
import type { FotoStrana } from './FotoStrana';

/** FotoStrana sells for its own money. */
export class FotoStranaPayments extends StorePayments {
  private readonly dialog = new SingleDialog();

  override calcLoadedPrice(price: number): string {
    return `${String(price).replace('.', ',')} ФМ`;
  }

  protected override async open(product: MoneyProduct, onAnswer: OnAnswer): Promise<void> {
    const { key, id, image, price } = product;
    const { deployment = '', sections } = quarvel.config;
    const social = quarvel.social as FotoStrana;
    const order = {
      itemId: id.mymailru,
      name: describeProduct(product),
      forwardData: key,
      picUrl: deployment + image.replace('fbproducts', 'fsproducts'),
      priceFmCents: Math.floor(100 * price),
      isDebug: sections?.fotostrana?.testers?.includes(social.getUserID() ?? '') ? 1 : 0,
    };
    const onResult = (isPaid: boolean) => this.dialog.answer({ result: isPaid ? 'paid' : 'cancelled' });
    await this.dialog.open(() => social.buyItem(order, onResult), onAnswer);
  }
}
