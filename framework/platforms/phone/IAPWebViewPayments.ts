import { EXCHANGE_RATES } from '../../core/EXCHANGE_RATES';
import { throwAsync } from '../../core/errors/throwAsync';
import { noop } from '../../core/noop';
import { once } from '../../core/once';
import { parseJson } from '../../core/parseJson';
import { appVisibility } from '../../core/platform/appVisibility';
import { device } from '../../core/platform/device';
import { decodeWebViewData, nativeBridges } from '../../core/platform/nativeBridges';
import { findSource } from '../../core/platform/sources';
import { type Reader, read } from '../../core/read';
import { parseInterval } from '../../core/time/parseInterval';
import { throttle } from '../../core/time/throttle';
import { DataLoader } from '../../data/DataLoader';
import { DataLoaderTypes } from '../../data/DataLoaderTypes';
import { quarvel } from '../../quarvel';
import { type ResultCode, Social } from '../../social/Social';
import { findMoneyProduct, type MoneyProduct, MoneyProducts } from '../../store/MoneyProducts';
import { Purchase } from '../../store/Purchase';
import { type OnAnswer, StorePayments } from '../../store/StorePayments';
import { iosPurchases } from './iosPurchases';
import { reportStoreError } from './reportStoreError';
import { isReceiptValid, readPurchase, type StorePurchase } from './storeReceipts';

interface StorePrice {
  text: string;
  amount: number;
  currency: string;
}

const readStoreProduct = read.record(
  { name: read.text, price: read.text, price_currency_code: read.text, price_amount_micros: read.number(0) },
  'name',
  'price',
);
/** Longest time in which a product chosen in the store keeps other offers away. */
const LONGEST_FOCUS_MS = 10_000;

const readConsumed = read.record({ consumed: read.table(read.whole(1)) });

const isIos = () => device.isIos;
const getStoreId = ({ id }: MoneyProduct) => (isIos() ? id.ios : id.android);
const toAmount = (micros = 0) => Math.round(micros / 1000) / 1000;

const findByStoreId = (storeId: string): MoneyProduct | undefined =>
  Object.keys(MoneyProducts)
    .map((key) => findMoneyProduct(key)!)
    .find((product) => getStoreId(product) === storeId);

const parse = <T>(text: string, reader: Reader<T>): T | undefined => reader(parseJson(decodeWebViewData(text)));

/**
 * Payments inside the phone app, through Google Play or the App Store. The app answers by calling the methods of
 * `quarvel.payments` whose names begin with "on".
 */
export class IAPWebViewPayments extends StorePayments {
  private readonly store = isIos() ? iosPurchases : nativeBridges.PurchasesPlugin!;
  private readonly startTime = Date.now();
  /** Order ids that this device has settled. The store is told, so that it doesn't offer them again. */
  private readonly consumed = readConsumed(DataLoader.load(DataLoaderTypes.WEBVIEW_PAYMENTS))?.consumed ?? {};
  /** By the store's product ids. */
  private readonly prices: Record<string, StorePrice> = {};
  private currency?: string;
  private lastError = '';
  /** The store's details about the last error. */
  private lastMessage = '';

  private initialized = false;
  private refreshed = false;
  private refreshedSubscriptions = false;
  private refreshedSubscriptionsTokens = false;
  private requestedStoreProduct = false;

  private onAnswer?: OnAnswer;
  private onRestored: (result: ResultCode | false) => void = noop;
  private onCompensated?: (purchase?: StorePurchase) => void;

  static isAppropriate(): boolean {
    return isIos() || Boolean(nativeBridges.PurchasesPlugin);
  }

  constructor() {
    super();
    this.store.init();
    appVisibility.on('show', () => this.checkInitialized());
    setInterval(() => this.checkInitialized(), parseInterval('2 minutes'));
  }

  // ——— Start: the first open step is repeated until the store answers ———

  readonly checkInitialized = throttle(1000, () => this.runNextStep());

  private runNextStep(): void {
    const { store } = this;
    if (!this.initialized) store.init();
    else if (!this.refreshed) store.refresh('consumable');
    else if (!this.refreshedSubscriptions) store.refresh('subscription');
    else if (!this.refreshedSubscriptionsTokens) this.refreshSubscriptionsTokens();
    else if (!this.requestedStoreProduct) {
      this.requestedStoreProduct = true;
      store.requestStoreProduct?.();
    }
  }

  onInitialized(isSuccess: boolean, error = ''): void {
    this.initialized = isSuccess;
    this.lastError = isSuccess ? '' : decodeWebViewData(error);
    if (isSuccess) this.runNextStep();
  }

  onProductRequestSuccess(type: string, list: string): void {
    for (const { name, price, price_currency_code = 'USD', price_amount_micros } of parse(
      list,
      read.list(readStoreProduct),
    ) ?? []) {
      this.prices[name] = { text: price, currency: price_currency_code, amount: toAmount(price_amount_micros) };
      this.currency ??= price_currency_code;
    }
    if (type === 'subscription') this.refreshedSubscriptions = true;
    else this.refreshed = true;
    this.runNextStep();
  }

  onProductRequestFailure(_type: string, error = '', message = ''): void {
    this.lastError = decodeWebViewData(error);
    this.lastMessage = decodeWebViewData(message);
  }

  private refreshSubscriptionsTokens(): void {
    const { subscription } = quarvel;
    const text = this.store.getSubscriptionsTokens?.();
    if (text && subscription) {
      const readTokens = read.list(
        read.record(
          { name: read.text, purchaseToken: read.text, productId: read.text, packageName: read.text },
          ...(['name', 'purchaseToken', 'productId', 'packageName'] as const),
        ),
      );
      const tokens = parse(text, readTokens);
      // The store isn't ready: the step is repeated later.
      if (!tokens) {
        console.log('Payments: no subscription tokens', decodeWebViewData(text));
        return;
      }
      subscription.addPurchaseTokens(tokens);
    }
    this.refreshedSubscriptionsTokens = true;
    this.runNextStep();
  }

  // ——— Purchase ———

  override isProductExists(key: string): boolean {
    const product = findMoneyProduct(key);
    return Boolean(product && this.prices[getStoreId(product)]);
  }

  override calcLoadedPrice(price: number): string {
    const rate = EXCHANGE_RATES[this.currency ?? ''];
    return rate ? `${Math.ceil(price * rate)}.00 ${this.currency}` : super.calcLoadedPrice(price);
  }

  override getPrice(product: MoneyProduct): string {
    return this.prices[getStoreId(product)]?.text ?? super.getPrice(product);
  }

  /** Stores write the same currency in many ways: the report has its code. */
  override getReportedPrice(product: MoneyProduct): string {
    const loaded = this.prices[getStoreId(product)];
    return loaded ? `${loaded.amount} ${loaded.currency}` : super.getReportedPrice(product);
  }

  protected override open(product: MoneyProduct, onAnswer: OnAnswer): void {
    const { playSession } = quarvel;
    const storeId = getStoreId(product);
    const isRefreshed = this.refreshed && (product.type !== 'subscription' || this.refreshedSubscriptions);
    const seconds = Math.floor((Date.now() - this.startTime) / 1000);
    playSession.set('payment_open', true);
    if (!this.initialized || !isRefreshed) {
      const place = this.initialized ? 'onProductRequestError' : 'onInitialized';
      const details = this.initialized ? ` debugMessage - ${this.lastMessage}` : '';
      reportStoreError(`${place} ${seconds}s${details}`, this.lastError);
      playSession.set(this.initialized ? 'payment_not_refreshed' : 'payment_not_initialized', true);
      onAnswer({ result: 'failed', error: 'messages:InstantPayments.NotAvailable' });
      return;
    }
    if (!this.store.hasProductByName(storeId))
      throwAsync(`Product '${storeId}' not configured correctly (please check the products of the app)`);
    else if (!this.prices[storeId]) throwAsync(`Product '${storeId}' has not loaded price`);
    this.onAnswer = onAnswer;
    this.store.purchase(storeId);
  }

  onPurchaseSuccess(text: string): void {
    quarvel.playSession.set('payment_success', true);
    const receipt = parse(text, readPurchase);
    if (!receipt) {
      this.onAnswer?.({ result: 'paid' });
      return;
    }
    // Without an order id, only its receipt shows that an answer is a repetition.
    if (!receipt.orderId && this.book.open.some((purchase) => Object(purchase.receipt).token === receipt.token)) return;
    this.addSubscriptionTokens([receipt]);
    // The payment can belong to an earlier dialog, or to one of an earlier run: a parent or a bank may approve it
    // later.
    const { key } = findByStoreId(receipt.name) ?? { key: receipt.name };
    this.receive(Object.assign(new Purchase(key, receipt.orderId), { receipt }));
  }

  onPurchaseFailure(error = ''): void {
    quarvel.playSession.set('payment_failure', true);
    reportStoreError('onPurchaseFailure', decodeWebViewData(error));
    this.onAnswer?.({ result: 'failed' });
  }

  onPurchaseCancelled(): void {
    quarvel.playSession.set('payment_cancel', true);
    this.onAnswer?.({ result: 'cancelled' });
  }

  /** Purchases that a search has found were validated then. Without a receipt a sale doesn't count. */
  protected override async validate({ id, isFound, receipt }: Purchase): Promise<boolean> {
    const purchase = receipt as StorePurchase | undefined;
    const isValid = Boolean(purchase) && (isFound || (await isReceiptValid(purchase!, findByStoreId(purchase!.name))));
    if (id) this.setConsumed(id);
    return isValid;
  }

  protected override logPurchase({ id = '', receipt }: Purchase, product: MoneyProduct): void {
    const { price_amount_micros: micros, price_currency_code: code } = (receipt ?? {}) as Partial<StorePurchase>;
    const loaded = this.prices[getStoreId(product)] ?? { amount: product.price, currency: 'USD' };
    const { amount, currency } = micros && code ? { amount: toAmount(micros), currency: code } : loaded;
    if (!isIos()) nativeBridges.FacebookPlugin?.logPurchase(amount, currency);
    quarvel.adjust.logPurchase(id, amount, currency);
  }

  // ——— Subscriptions, and products chosen in the store ———

  private addSubscriptionTokens(purchases: readonly StorePurchase[], isRestored = false): void {
    const tokens = purchases
      .filter(({ name }) => findByStoreId(name)?.type === 'subscription')
      .map(({ name, token, packageName, productId }) => ({ name, purchaseToken: token, packageName, productId }));
    if (findSource().store && tokens.length > 0) quarvel.subscription?.addPurchaseTokens(tokens, isRestored);
  }

  override restore(onResult: (result: ResultCode | false) => void = noop): void {
    if (!this.initialized || !this.store.restore) {
      onResult(false);
      return;
    }
    this.onRestored = onResult;
    this.store.restore();
  }

  private endRestore(code: ResultCode): void {
    const { onRestored } = this;
    this.onRestored = noop;
    onRestored(code);
  }

  onRestoreSuccess(list: string): void {
    this.endRestore(Social.CODE_SUCCEED);
    this.addSubscriptionTokens(parse(list, read.list(readPurchase)) ?? [], true);
  }

  onRestoreFailure(error = ''): void {
    console.log('Payments: restoring purchases failed', decodeWebViewData(error));
    this.endRestore(Social.CODE_FAILED);
  }

  onRequestStoreProduct(name: string): void {
    this.storeProductName = name;
    this.checkInitialized();
    this.buyStoreProduct();
  }

  override buyStoreProduct(): void {
    if (!this.storeProductName || quarvel.metha.isFocused()) return;
    const product = findByStoreId(this.storeProductName);
    this.storeProductName = undefined;
    if (!product) return;
    const buy = (next: () => void) => {
      const end = once(next);
      this.buy(product, end, end);
      // A parent may have to approve the payment first, or only the main scene can pay the reward.
      setTimeout(() => quarvel.windows.isActive() || end(), LONGEST_FOCUS_MS);
    };
    quarvel.metha.display({ focus: 'buyStoreProduct', action: buy });
  }

  // ——— Interrupted purchases ———

  /** The App Store can't be asked: it reports unfinished payments by itself. */
  protected override findUnfinished = this.store.compensate && (() => this.askStore());

  private async askStore(): Promise<Purchase[]> {
    const found = await new Promise<StorePurchase | undefined>((resolve) => {
      this.onCompensated = resolve;
      this.store.compensate!(JSON.stringify(this.consumed));
    });
    const product = found && findByStoreId(found.name);
    if (!found?.orderId || !product) return [];
    const purchase = Object.assign(new Purchase(product.key, found.orderId), { receipt: found });
    // A refusal is final. A server that doesn't answer throws: the store offers the purchase again later.
    if (await isReceiptValid(found, product, true)) return [purchase];
    this.setConsumed(found.orderId);
    return [];
  }

  onCompensateResult(error = '', purchase = ''): void {
    if (error) this.onConsumeError(error);
    this.onCompensated?.(error ? undefined : parse(purchase, readPurchase));
  }

  readonly onConsumeError = throttle(parseInterval('1 day'), (error: string) =>
    throwAsync(`IAPWebViewPayments.onConsumeError - ${decodeWebViewData(error)}`),
  );

  private setConsumed(orderId: string): void {
    if (this.consumed[orderId]) return;
    this.consumed[orderId] = 1;
    DataLoader.save(DataLoaderTypes.WEBVIEW_PAYMENTS, { consumed: this.consumed });
  }
}
