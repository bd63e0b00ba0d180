import { parseJson } from '../../core/parseJson';
import { read } from '../../core/read';
import { quarvel } from '../../quarvel';
import { formatQuery } from '../../store/askStoreServer';
import type { MoneyProduct } from '../../store/MoneyProducts';
import type { Purchase } from '../../store/Purchase';
import { type OnAnswer, StorePayments } from '../../store/StorePayments';
import { openPayStation } from './openPayStation';
import type { Xsolla } from './Xsolla';

const readMessage = read.record({ data: read.record({ paymentInfo: read.record({ status: read.text }) }) });

/** Sells on our own web page: Xsolla's pay station opens in a frame over the game. */
export class XsollaPayments extends StorePayments {
  /** Payments need a login of their own, which `open` asks for. */
  protected override needSocialCheckConnection(): boolean {
    return false;
  }

  protected override open(product: MoneyProduct, onAnswer: OnAnswer): void {
    const social = quarvel.social as Xsolla;
    if (social.isLoggedIn()) this.openFrame(product, onAnswer);
    else
      social.login(
        () => this.openFrame(product, onAnswer),
        () => onAnswer({ result: 'failed', notice: 'messages:xsollaLoginNeeded' }),
      );
  }

  private openFrame({ key }: MoneyProduct, onAnswer: OnAnswer): void {
    const { config, social } = quarvel;
    const { payments = '' } = config.sections?.xsolla ?? {};
    const query = {
      type: 'virtual_item',
      project_id: config.xsollaProjectId,
      sku: key,
      xsolla_login_token: (social as Xsolla).accessToken,
      mode: config.debugMode ? 'sandbox' : undefined,
    };
    let isPending = false;
    let isPaid = false;
    const payStation = openPayStation(`${payments}/pages/buy.php?${formatQuery(query)}`, {
      canClose: () => !isPending,
      onClosed: () => {
        removeEventListener('message', onMessage);
        if (!isPaid) onAnswer({ result: 'cancelled' });
      },
    });
    // Any frame or window can send messages to this page: only the pay station can confirm a payment.
    const onMessage = ({ data, origin, source }: MessageEvent) => {
      if (source !== payStation.frame.contentWindow || origin !== new URL(payments).origin) return;
      const status = readStatus(data);
      if (status === 'invoice') isPending = true;
      else if (status === 'done' || status === 'troubled') isPending = false;
      if (status !== 'done' || isPaid) return;
      isPaid = true;
      onAnswer({ result: 'paid' });
    };
    addEventListener('message', onMessage);
  }

  protected override logPurchase(_purchase: Purchase, { price: value }: MoneyProduct): void {
    const { fbq } = globalThis as { fbq?: (action: string, event: string, data: object) => void };
    if (!quarvel.config.debugMode) fbq?.('track', 'Purchase', { currency: 'USD', value });
  }
}

const readStatus = (text: unknown): string | undefined =>
  readMessage(parseJson(String(text)))?.data?.paymentInfo?.status;
