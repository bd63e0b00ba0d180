import { quarvel } from '../../quarvel';
import type { MoneyProduct } from '../../store/MoneyProducts';
import { SingleDialog } from '../../store/SingleDialog';
import { type OnAnswer, StorePayments } from '../../store/StorePayments';
import { getLocalizedText } from '../../ui/text/getLocalizedText';
import type { FotoStrana } from './FotoStrana';

/** FotoStrana sells for its own money. */
export class FotoStranaPayments extends StorePayments {
  private readonly dialog = new SingleDialog();

  override calcLoadedPrice(price: number): string {
    return `${String(price).replace('.', ',')} ФМ`;
  }

  protected override async open(
    { key, id, description, image, price }: MoneyProduct,
    onAnswer: OnAnswer,
  ): Promise<void> {
    const { deployment = '', sections } = quarvel.config;
    const social = quarvel.social as FotoStrana;
    const order = {
      itemId: id.mymailru,
      name: getLocalizedText(description),
      forwardData: key,
      picUrl: deployment + image.replace('fbproducts', 'fsproducts'),
      priceFmCents: Math.floor(100 * price),
      isDebug: sections?.fotostrana?.testers?.includes(social.getUserID() ?? '') ? 1 : 0,
    };
    const onResult = (isPaid: boolean) => this.dialog.answer({ result: isPaid ? 'paid' : 'cancelled' });
    await this.dialog.open(() => social.buyItem(order, onResult), onAnswer);
  }
}
