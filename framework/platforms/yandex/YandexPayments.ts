import { throwAsync } from '../../core/errors/throwAsync';
import { parseJson } from '../../core/parseJson';
import { read } from '../../core/read';
import { FullscreenControlButton } from '../../hud/controlButtons';
import { quarvel } from '../../quarvel';
import { bookAtServer } from '../../store/askStoreServer';
import type { MoneyProduct } from '../../store/MoneyProducts';
import { Purchase } from '../../store/Purchase';
import { type OnAnswer, StorePayments } from '../../store/StorePayments';
import type { Yandex } from './Yandex';

interface YandexPurchase {
  purchaseToken: string;
  developerPayload?: string;
  signature?: string;
}

/** The payment part of Yandex's SDK. A purchase stays in `getPurchases` until it is consumed. */
export interface YandexStore {
  purchase(order: { id: string; developerPayload: string }): Promise<YandexPurchase>;
  getPurchases(): Promise<YandexPurchase[] & { signature?: string }>;
  consumePurchase(purchaseToken: string): Promise<void>;
}

const readPayload = read.record({ itemId: read.text });

export class YandexPayments extends StorePayments {
  private store?: YandexStore;

  constructor() {
    super();
    quarvel.social.whenInitialized('yandexpayments', () => {
      (quarvel.social as Yandex).ysdk?.getPayments({ signed: true }).then(
        (store) => {
          this.store = store;
        },
        () => console.log('YandexPayments: payments unavailable'),
      );
    });
  }

  override calcLoadedPrice(price: number): string {
    return `${Math.floor(20 * price)}Р`;
  }

  protected override async open({ key, id }: MoneyProduct, onAnswer: OnAnswer): Promise<void> {
    const { store } = this;
    if (!store) console.log('Payments unavailable');
    else if (!id.yandex) throwAsync(`Unregistered yandex product: ${key}`);
    if (!store || !id.yandex) {
      onAnswer({ result: 'failed', error: 'messages:InstantPayments.NotAvailable' });
      return;
    }
    await new Promise<void>((resolve) => FullscreenControlButton.exitFullscreen(resolve));
    const developerPayload = JSON.stringify({ userId: quarvel.social.getUserID(), itemId: key });
    const purchase = await store.purchase({ id: id.yandex, developerPayload });
    onAnswer({ result: 'paid', id: purchase.purchaseToken, receipt: purchase.signature });
  }

  protected override async validate({ id, isLate, receipt }: Purchase): Promise<boolean> {
    const purchases = await this.store?.getPurchases();
    if (!purchases) throw new Error('YandexPayments: payments unavailable');
    // Consumed by another device, or by a call whose answer was lost.
    if (!purchases.some(({ purchaseToken }) => purchaseToken === id)) return true;
    const signature = receipt as string | undefined;
    if (signature)
      await bookAtServer(`POST /yandexpayments/${isLate ? 'addCompensated' : 'addPayment'}/`, { body: signature });
    await this.store!.consumePurchase(id!);
    return true;
  }

  override canCompensate(): boolean {
    return quarvel.social.isLoggedIn() && !quarvel.config.debugMode;
  }

  protected override findUnfinished = async () => {
    const purchases = await this.store?.getPurchases();
    return purchases?.map(({ purchaseToken, developerPayload }) =>
      Object.assign(new Purchase(readKey(developerPayload), purchaseToken), { receipt: purchases.signature }),
    );
  };
}

const readKey = (payload = ''): string => readPayload(parseJson(payload))?.itemId ?? '';
