import { quarvel } from '../../quarvel';
import { askStoreServer, bookAtServer, isConfirmed } from '../../store/askStoreServer';
import { findMoneyProduct, type MoneyProduct, MoneyProducts } from '../../store/MoneyProducts';
import { Purchase } from '../../store/Purchase';
import { type OnAnswer, StorePayments } from '../../store/StorePayments';
import { isTester } from '../isTester';

interface InstantPurchase {
  productID: string;
  purchaseToken: string;
  signedRequest: string;
}

/** The payment part of the Instant Games SDK. A purchase stays in `getPurchasesAsync` until it is consumed. */
interface PaymentSdk {
  getSupportedAPIs(): string[];
  payments: {
    onReady(callback: () => void): void;
    getCatalogAsync(): Promise<{ productID: string; price: string }[]>;
    purchaseAsync(order: { productID: string }): Promise<InstantPurchase>;
    getPurchasesAsync(): Promise<InstantPurchase[]>;
    consumePurchaseAsync(purchaseToken: string): Promise<void>;
  };
}

const CANCELLED = 'USER_INPUT';
const getSdk = () => (globalThis as unknown as { FBInstant: PaymentSdk }).FBInstant;
const findKey = (productId: string) =>
  Object.keys(MoneyProducts).find((key) => MoneyProducts[key]!.id.instant === productId) ?? productId;

export class InstantPayments extends StorePayments {
  private isReady = false;
  /** Price texts by the platform's product ids. */
  private prices: Record<string, string> = {};

  constructor() {
    super();
    quarvel.social.whenInitialized('instantpayments', () => {
      const sdk = getSdk();
      if (sdk.getSupportedAPIs().includes('payments.purchaseAsync')) sdk.payments.onReady(() => this.onReady());
    });
  }

  private async onReady(): Promise<void> {
    this.isReady = true;
    const catalogue = await getSdk()
      .payments.getCatalogAsync()
      .catch(() => []);
    this.prices = Object.fromEntries(catalogue.map(({ productID, price }) => [productID, price]));
    quarvel.flags.update();
    for (const listener of Object.values(this.onAvailableListeners)) listener();
  }

  override isAvailable(): boolean {
    return this.isReady || isTester(quarvel.config.sections?.instant);
  }

  override getPrice(product: MoneyProduct): string {
    return this.prices[product.id.instant ?? ''] ?? super.getPrice(product);
  }

  protected override async open({ id }: MoneyProduct, onAnswer: OnAnswer): Promise<void> {
    const { eventLogger } = quarvel;
    if (!this.isReady || !id.instant) {
      onAnswer({ result: 'failed', error: 'messages:InstantPayments.NotAvailable' });
      return;
    }
    try {
      const { purchaseToken } = await getSdk().payments.purchaseAsync({ productID: id.instant });
      eventLogger.logEvent('instant_payment_ok');
      onAnswer({ result: 'paid', id: purchaseToken });
    } catch (error) {
      const isCancelled = Object(error).code === CANCELLED;
      eventLogger.logEvent(`instant_payment_${isCancelled ? 'cancel' : 'error'}`);
      onAnswer({ result: isCancelled ? 'cancelled' : 'failed' });
    }
  }

  /** Books the purchase at the server, consumes it, and books that too. With a false signature, it is no sale. */
  protected override async validate({ code, id, isFound }: Purchase): Promise<boolean> {
    const { eventLogger, user } = quarvel;
    const purchases = await getSdk().payments.getPurchasesAsync();
    const purchase = purchases.find(({ purchaseToken }) => purchaseToken === id);
    // Consumed by another device, or by a call whose answer was lost.
    if (!purchase) return true;
    const isValid = isFound || (await this.isSigned(purchase));
    const product = findMoneyProduct(code);
    const record = {
      userId: user.id,
      purchase,
      productCode: code,
      price: product?.price,
      textPrice: product && this.getPrice(product),
    };
    const book = (status: '' | 'consumed' | 'consume_error', error?: unknown) =>
      bookAtServer('POST /instantpayments/addpayment/', { body: { ...record, status, error } });
    await book('');
    try {
      await getSdk().payments.consumePurchaseAsync(id!);
    } catch (error) {
      eventLogger.logEvent('instant_consume_error');
      book('consume_error', error).catch(() => {});
      throw error;
    }
    eventLogger.logEvent('instant_consume_ok');
    book('consumed').catch(() => {});
    return isValid;
  }

  /** Lists only purchases whose signature the server confirms. */
  protected override findUnfinished = async () => {
    if (!this.isReady) return undefined;
    const purchases = await getSdk().payments.getPurchasesAsync();
    const signed = await Promise.all(purchases.map((purchase) => this.isSigned(purchase).catch(() => false)));
    return purchases
      .filter((_, index) => signed[index])
      .map(({ productID, purchaseToken }) => new Purchase(findKey(productID), purchaseToken));
  };

  private isSigned({ signedRequest }: InstantPurchase): Promise<boolean> {
    const body = { signedRequest, userId: quarvel.user.id };
    return isConfirmed(() => askStoreServer('POST /instantpayments/validate/', { body }));
  }
}
