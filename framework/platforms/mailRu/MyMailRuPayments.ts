import { FullscreenControlButton } from '../../hud/controlButtons';
import { quarvel } from '../../quarvel';
import { bookAtServer } from '../../store/askStoreServer';
import type { MoneyProduct } from '../../store/MoneyProducts';
import type { Purchase } from '../../store/Purchase';
import { SingleDialog } from '../../store/SingleDialog';
import { type OnAnswer, StorePayments } from '../../store/StorePayments';
import { getLocalizedText } from '../../ui/text/getLocalizedText';
import { getMailRuSdk, type MailRuEvent } from './MailRuSdk';

/** Mail.ru sells for its own money, "mailiki". */
export class MyMailRuPayments extends StorePayments {
  private readonly dialog = new SingleDialog();

  constructor() {
    super();
    this.listen();
  }

  protected listen(): void {
    quarvel.social.whenInitialized('mymailrupayments', () => {
      const sdk = getMailRuSdk();
      // The player is logged in by the page's URL, also without the SDK.
      if (!sdk) return;
      const { app, events } = sdk;
      events.listen(app.events.paymentDialogStatus, ({ status }: MailRuEvent) =>
        console.log(`Mail.ru: payment dialog (${status})`),
      );
      events.listen(app.events.incomingPayment, ({ status }: MailRuEvent) => {
        this.dialog.answer({ result: status === 'success' ? 'paid' : 'cancelled' });
      });
    });
  }

  override calcLoadedPrice(price: number): string {
    return `${this.calcPrice(price)} млк`;
  }

  protected calcPrice(price: number): number {
    return Math.floor(20 * price);
  }

  protected describe({ id, title, price }: MoneyProduct) {
    const service_name = getLocalizedText(title);
    return { service_id: id.mymailru, service_name, mailiki_price: this.calcPrice(price) };
  }

  protected override async open(product: MoneyProduct, onAnswer: OnAnswer): Promise<void> {
    const show = () => getMailRuSdk().app.payments.showDialog(this.describe(product));
    await this.dialog.open(() => FullscreenControlButton.exitFullscreen(show), onAnswer);
  }

  /** Closes the payment at the server, so that the next one isn't taken for it. */
  protected override async validate(_purchase: Purchase): Promise<boolean> {
    await bookAtServer('GET /mmrupayments/close/player');
    return true;
  }
}
