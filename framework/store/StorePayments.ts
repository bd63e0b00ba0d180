import { ReportStream } from '../core/errors/ReportStream';
import { noop } from '../core/noop';
import { withTimeout } from '../core/time/withTimeout';
import { DataLoader } from '../data/DataLoader';
import { DataLoaderTypes } from '../data/DataLoaderTypes';
import { quarvel } from '../quarvel';
import { findMoneyProduct, type MoneyProduct } from './MoneyProducts';
import { Payments } from './Payments';
import { codeOfEarned, loadPurchases, Purchase, savePurchases } from './Purchase';
import { reportSale } from './reportSale';
import { showPurchase } from './showPurchase';

/** Result of the platform's payment dialog. */
export type PaymentAnswer =
  | { result: 'paid'; id?: string; receipt?: unknown }
  /** Keys of texts: `notice` replaces "Purchase cancelled", `error` explains more in a window. */
  | { result: 'failed' | 'cancelled'; notice?: string; error?: string };

export type OnAnswer = (answer: PaymentAnswer) => void;

/** The wait window closes after this time, even without an answer of the platform. */
const WAIT_WINDOW_MS = 4000;
const SEARCH_TIMEOUT_MS = 30_000;
const PROGRESS_OF_PURCHASE = 500;

const currencySigns: Record<string, string> = { USD: '$', EUR: '€', GBP: '£' };

/**
 * Sells products for money. Each platform has a subclass, which overrides `open` and, where the platform can do it,
 * `validate` and `findUnfinished`. This class makes sure that each payment is delivered exactly once:
 *
 * 1. A paid purchase is stored at once, and stays in the list across restarts.
 * 2. The save that grants its reward also marks it as delivered.
 * 3. Only after that save does `validate` tell the platform.
 * 4. The purchase leaves the list when the game server has the reward, too. If another device's progress replaces this
 *    one's before, the reward is gone with it and is granted again.
 *
 * A purchase interrupted before step 1 is known to the platform alone: `findUnfinished` brings it back.
 */
export abstract class StorePayments extends Payments {
  private readonly purchases = loadPurchases(DataLoaderTypes.CLIENT_COMPENSATE_PRODUCTS);
  /** Grows with each step of a purchase: a search that began before it has an outdated result. */
  private changes = 0;
  private isSearching = false;
  private readonly finishedIds = new Set<string>();
  /** Purchases of products that aren't in the catalogue. */
  private readonly unknown: Purchase[] = [];
  private currencySign = '$';

  constructor() {
    super();
    for (const purchase of [...this.purchases]) if (purchase.isDelivered) this.awaitUpload(purchase);
  }

  // ——— What a platform overrides ———

  /**
   * Opens the payment dialog. `onAnswer` may be called late, several times or never; an exception or a rejected promise
   * counts as a failed payment.
   */
  protected abstract open(product: MoneyProduct, onAnswer: OnAnswer): void | Promise<void>;

  /**
   * Tells the platform or the server that the player has the product, for instance by consuming the purchase. False is a
   * definite refusal: the sale doesn't count. When the promise is rejected, the call is repeated later.
   */
  protected async validate(_purchase: Purchase): Promise<boolean> {
    return true;
  }

  /** Lists purchases that were paid and not validated. Undefined when the platform can't tell at the moment. */
  protected findUnfinished?(): Promise<Purchase[] | undefined>;

  /** Reports a confirmed sale to services of the platform. */
  protected logPurchase(_purchase: Purchase, _product: MoneyProduct): void {}

  /** Web platforms that log players in during the payment return false. */
  protected needSocialCheckConnection(): boolean {
    return true;
  }

  override isAvailable(): boolean {
    return true;
  }

  override isProductExists(key: string): boolean {
    return findMoneyProduct(key) !== undefined;
  }

  override getPrice({ price }: MoneyProduct): string {
    return `${this.currencySign} ${price}`;
  }

  override setCurrency(code: string): void {
    this.currencySign = currencySigns[code] ?? this.currencySign;
  }

  // ——— Purchase ———

  override buy(product: MoneyProduct, onSuccess = noop, onFailure = noop): void {
    const { config, social } = quarvel;
    const pay = () => this.pay(product, onSuccess, onFailure);
    if (config.isNative || !this.needSocialCheckConnection()) pay();
    else social.checkConnection(pay, onFailure);
  }

  private pay(product: MoneyProduct, onSuccess: () => void, onFailure: () => void): void {
    const { metha, bundleLoader } = quarvel;
    const { focus } = metha;
    const endWait = bundleLoader.addBlockWindow();
    setTimeout(endWait, WAIT_WINDOW_MS);
    let isPaid = false;
    let isRefused = false;
    this.changes++;
    const onAnswer: OnAnswer = (answer) => {
      endWait();
      if (isPaid) return;
      // A search can find and deliver the purchase before the dialog answers.
      if (answer.result === 'paid' && this.finishedIds.has(answer.id ?? '')) return;
      if (answer.result === 'paid') {
        isPaid = true;
        const purchase = this.add(Object.assign(new Purchase(product.key, answer.id), { receipt: answer.receipt }));
        // The answer can arrive minutes later, while another feature holds the focus.
        if (metha.focus === focus) this.deliver(purchase, onSuccess);
        else metha.whenFreeFocus(() => this.deliver(purchase, onSuccess));
      } else if (!isRefused) {
        isRefused = true;
        explainRefusal(answer);
        onFailure();
      }
    };
    const open = async () => this.open(product, onAnswer);
    open().catch((error) => {
      console.log(`Payments: payment dialog failed (${product.key})`, error);
      onAnswer({ result: 'failed' });
    });
  }

  override deliverEarned({ key }: MoneyProduct, onSuccess = noop): void {
    this.deliver(this.add(new Purchase(codeOfEarned(key))), onSuccess);
  }

  // ——— Delivery ———

  override hasUndelivered(): boolean {
    return this.findUndelivered() !== undefined;
  }

  override deliverNext(): void {
    const purchase = this.findUndelivered();
    if (purchase) this.deliver(purchase, noop);
  }

  /** Products that this version doesn't know wait for a version that does. */
  private findUndelivered(): Purchase | undefined {
    return this.purchases.find((purchase) => !purchase.isDelivered && !purchase.isShown && purchase.findProduct());
  }

  /** Stores the purchase before anything else happens: the page can be closed at any moment. */
  private add(purchase: Purchase): Purchase {
    this.changes++;
    const known = purchase.id === undefined ? undefined : this.purchases.find((other) => other.isSame(purchase));
    if (known) return known;
    this.purchases.push(purchase);
    this.save();
    DataLoader.processSaveQueue();
    return purchase;
  }

  private deliver(purchase: Purchase, onClosed: () => void): void {
    const product = purchase.findProduct();
    if (!product || purchase.isShown || purchase.isDelivered) return;
    purchase.isShown = true;
    showPurchase(purchase, product, () => this.onDelivered(purchase, product), onClosed);
  }

  /** Runs in the turn that grants the reward, so both are in the same save. */
  private onDelivered(purchase: Purchase, product: MoneyProduct): void {
    const { user, eventLogger } = quarvel;
    this.changes++;
    purchase.isDelivered = true;
    if (purchase.isEarned) this.remove(purchase);
    else this.save();
    product.onBought?.();
    user.incProgressCompare(PROGRESS_OF_PURCHASE);
    if (purchase.isLate) {
      const event = purchase.isFound ? 'product_compensate' : 'product_compensate_client';
      eventLogger.logEvent(event, { amount: purchase.isEarned ? 0 : product.price });
    }
    if (purchase.isEarned) return;
    this.awaitUpload(purchase);
    DataLoader.onSaved(() => this.confirm(purchase));
  }

  private awaitUpload(purchase: Purchase): void {
    const onStored = () => {
      purchase.isUploaded = true;
      this.removeSettled(purchase);
    };
    const onReplaced = () => {
      Object.assign(purchase, { isDelivered: false, isShown: false, isLate: true });
      this.save();
    };
    quarvel.synchronizer.followUpload({ onStored, onReplaced });
  }

  // ——— Confirmation ———

  private async confirm(purchase: Purchase): Promise<void> {
    // Without a save the reward is lost too: the next start must deliver the purchase again.
    if (DataLoader.corrupted || purchase.isConfirming || purchase.isConfirmed) return;
    purchase.isConfirming = true;
    try {
      const isValid = await this.validate(purchase);
      this.changes++;
      const product = purchase.findProduct();
      if (!isValid || !product) {
        this.remove(purchase);
        return;
      }
      purchase.isConfirmed = true;
      this.removeSettled(purchase);
      reportSale(product);
      if (product.type !== 'subscription') this.logPurchase(purchase, product);
    } catch (error) {
      console.log(`Payments: confirmation failed (${purchase.code})`, error);
      purchase.isConfirming = false;
    }
  }

  private save(): void {
    savePurchases(DataLoaderTypes.CLIENT_COMPENSATE_PRODUCTS, this.purchases);
  }

  /** Removes a purchase that the platform and the game server know, and saves the state of any other. */
  private removeSettled(purchase: Purchase): void {
    if (purchase.isConfirmed && purchase.isUploaded) this.remove(purchase);
    else this.save();
  }

  private remove(purchase: Purchase): void {
    if (purchase.id !== undefined) this.finishedIds.add(purchase.id);
    const index = this.purchases.indexOf(purchase);
    if (index < 0) return;
    this.purchases.splice(index, 1);
    this.save();
  }

  // ——— Interrupted purchases ———

  override canCompensate(): boolean {
    return (
      Boolean(this.findUnfinished) || this.purchases.some(({ isDelivered, isConfirmed }) => isDelivered && !isConfirmed)
    );
  }

  override async compensate(): Promise<void> {
    for (const purchase of this.purchases) if (purchase.isDelivered) this.confirm(purchase);
    if (this.isSearching || !this.findUnfinished) return;
    this.isSearching = true;
    const { changes } = this;
    try {
      const found = await withTimeout(this.findUnfinished(), SEARCH_TIMEOUT_MS);
      if (changes === this.changes) for (const purchase of found ?? []) this.addUnfinished(purchase);
    } catch (error) {
      console.log('Payments: search for unfinished purchases failed', error);
    }
    this.isSearching = false;
  }

  private addUnfinished(purchase: Purchase): void {
    const isKnown = [...this.purchases, ...this.unknown].some((other) => other.isSame(purchase));
    if (isKnown || this.finishedIds.has(purchase.id ?? '')) return;
    if (purchase.findProduct()) {
      this.add(Object.assign(purchase, { isLate: true, isFound: true }));
      return;
    }
    // Validated at once, because it would stand before other purchases in the next search.
    this.unknown.push(purchase);
    ReportStream.send('Unknown product', `${purchase.code} was paid for`);
    this.confirm(purchase);
  }
}

function explainRefusal({ notice = 'messages:Product.PurchaseCancelled', error }: { notice?: string; error?: string }) {
  const { metha, notification } = quarvel;
  notification.create(notice);
  if (error) metha.display({ focus: 'ErrorWindow', action: metha.showWindow('ErrorWindow', error) });
}
