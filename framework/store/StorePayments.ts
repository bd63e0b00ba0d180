import { ReportStream } from '../core/errors/ReportStream';
import { noop } from '../core/noop';
import { playerActivity } from '../core/platform/playerActivity';
import { ONE_MINUTE } from '../core/time/durations';
import { hasPaused } from '../core/time/wallClock';
import { withTimeLimit } from '../core/time/withTimeLimit';
import { DataLoader } from '../data/DataLoader';
import { announceReward, type WaitingReward } from '../flow/waitingRewards';
import { quarvel } from '../quarvel';
import { findMoneyProduct, type MoneyProduct } from './MoneyProducts';
import { Payments } from './Payments';
import { type Buyer, codeOfEarned, Purchase } from './Purchase';
import { PurchaseBook } from './PurchaseBook';
import { reportSale } from './reportSale';
import { showPurchase } from './showPurchase';
import { TABS } from './TABS';

/** Result of the platform's payment dialog. */
export type PaymentAnswer =
  | { result: 'paid'; id?: string; receipt?: unknown }
  /** Keys of texts: `notice` replaces "Purchase cancelled", `error` explains more in a window. */
  | { result: 'failed' | 'cancelled'; notice?: string; error?: string };

export type OnAnswer = (answer: PaymentAnswer) => void;

/** An opened payment dialog. The platform may answer it late, several times or never. */
interface Dialog extends Buyer {
  /** Key of the product. */
  code: string;
  /** Closes the wait window. */
  endWait(): void;
  /** Its payment is known: answers without an order id are repeated ones. */
  isPaid: boolean;
}

/** The wait window closes after this time, even without an answer of the platform. */
const WAIT_WINDOW_MS = 4000;
const SEARCH_TIMEOUT_MS = 30_000;
const PROGRESS_OF_PURCHASE = 500;
/**
 * Purchases are confirmed without an upload after this time. Phone stores refund unconfirmed purchases after some days,
 * and refuse to sell the product again before that.
 */
const UPLOAD_PATIENCE_MS = 10 * ONE_MINUTE;

const currencySigns: Record<string, string> = { USD: '$', EUR: '€', GBP: '£' };

/**
 * Sells products for money. Each platform has a subclass, which overrides `open` and, where the platform can do it,
 * `validate` and `findUnfinished`. Every purchase takes the same steps, also across restarts and devices:
 *
 * 1. Paid: `PurchaseBook` stores it at once.
 * 2. Delivered: the reward and the purchase's mark become part of the player's progress, in one save and one upload.
 * 3. Uploaded: the game server has this progress.
 * 4. Confirmed: `validate` tells the platform, which forgets the purchase.
 *
 * So the platform lists each purchase until the reward is safe. What `findUnfinished` finds is delivered if the
 * player's progress lacks it, and only confirmed otherwise.
 */
export abstract class StorePayments extends Payments {
  override readonly book = new PurchaseBook();
  /** Dialogs whose result isn't known. */
  private dialogs: Dialog[] = [];
  private isSearching = false;
  /** Purchases whose rewards were opened. Once the focus is free, none of their windows is open any more. */
  private readonly shown = new Set<Purchase>();
  /** Running steps after the delivery, by purchase. */
  private readonly steps = new Map<Purchase, 'upload' | 'confirmation'>();
  /** Purchases of products that aren't in the catalogue. */
  private readonly unknown: Purchase[] = [];
  private currencySign = '$';
  /** Currency of prices that the platform doesn't write itself. */
  currencyCode = 'USD';

  constructor() {
    super();
    this.confirmDelivered();
    let wasGuest = quarvel.user.haveTmpId();
    quarvel.user.on('newId', () => {
      if (wasGuest) this.book.reopen();
      wasGuest = false;
      this.confirmDelivered();
    });
  }

  // ——— What a platform overrides ———

  /**
   * Opens the payment dialog. `onAnswer` may be called late, several times or never; an exception or a rejected promise
   * counts as a failed payment.
   */
  protected abstract open(product: MoneyProduct, onAnswer: OnAnswer): void | Promise<void>;

  /**
   * Tells the platform or the server that the player has the product, for instance by consuming the purchase. False is
   * a definite refusal: the sale doesn't count. When the promise is rejected, the call is repeated later.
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

  override calcLoadedPrice(price: number): string {
    return `${this.currencySign} ${price}`;
  }

  override setCurrency(code: string): void {
    const sign = currencySigns[code];
    if (sign) Object.assign(this, { currencySign: sign, currencyCode: code });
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
    const { key, reward } = product;
    const endWait = bundleLoader.addBlockWindow();
    setTimeout(endWait, WAIT_WINDOW_MS);
    const dialog: Dialog = { code: key, reward, onSuccess, endWait, focus: metha.focus, isPaid: false };
    this.dialogs.push(dialog);
    const onAnswer: OnAnswer = (answer) => {
      endWait();
      if (answer.result === 'paid') {
        if (answer.id !== undefined || !dialog.isPaid)
          this.receive(Object.assign(new Purchase(key, answer.id), { receipt: answer.receipt }), dialog);
      } else if (this.forget(dialog)) {
        explainRefusal(answer);
        onFailure();
      }
    };
    const open = async () => this.open(product, onAnswer);
    open().catch((error) => {
      console.log(`Payments: payment dialog failed (${key})`, error);
      onAnswer({ result: 'failed' });
    });
  }

  /**
   * Takes a payment. Without `dialog`, the platform has named the product: the payment may belong to any open dialog,
   * or to one of an earlier run.
   */
  protected receive(purchase: Purchase, dialog?: Dialog): void {
    // The platform repeats an answer.
    if (this.book.has(purchase)) return;
    const answered = dialog ?? this.dialogs.findLast(({ code }) => code === purchase.code);
    if (answered) {
      this.forget(answered);
      answered.isPaid = true;
      answered.endWait();
    }
    this.deliver(purchase, answered);
  }

  /** Returns false when the result of the dialog was known before. */
  private forget(dialog: Dialog): boolean {
    const isOpen = this.dialogs.includes(dialog);
    this.dialogs = this.dialogs.filter((other) => other !== dialog);
    return isOpen;
  }

  /** True while a payment dialog for this product hasn't answered. */
  protected isAwaited(key: string): boolean {
    return this.dialogs.some(({ code }) => code === key);
  }

  override deliverEarned({ key }: MoneyProduct, onSuccess = noop): void {
    this.deliver(new Purchase(codeOfEarned(key)), { focus: quarvel.metha.focus, onSuccess });
  }

  // ——— Delivery ———

  override hasPurchases(): boolean {
    return !this.book.isEmpty;
  }

  /** Products that this version doesn't know wait for a version that does. */
  override listRewards(): WaitingReward[] {
    const { book, shown } = this;
    if (!quarvel.metha.isFocused()) shown.clear();
    return book.open.flatMap((purchase) => {
      const product = shown.has(purchase) || book.isDelivered(purchase) ? undefined : purchase.findProduct();
      return product ? [this.toReward(purchase, product)] : [];
    });
  }

  /** Shows the first undelivered purchase over the shop, in which it keeps the player from buying more. */
  protected deliverFirst(): void {
    const [waiting] = this.listRewards();
    if (waiting) announceReward(waiting, quarvel.metha.focus);
  }

  private toReward(purchase: Purchase, product: MoneyProduct): WaitingReward {
    const open = () => {
      this.shown.add(purchase);
      showPurchase(purchase, product, () => this.onDelivered(purchase, product));
    };
    return { reward: purchase.getReward(product), open };
  }

  private deliver(purchase: Purchase, buyer?: Buyer): void {
    purchase.buyer = buyer;
    this.book.add(purchase);
    const product = purchase.findProduct();
    // Players who miss a purchase look into the shop, and would pay again.
    const isInShop = quarvel.windows.currentWindow()?.name === `shopwindow_tab${TABS.HARD_CURRENCY}`;
    const flow = buyer ? buyer.focus : isInShop && quarvel.metha.focus;
    if (product) announceReward(this.toReward(purchase, product), flow);
  }

  /** Runs in the turn that grants the reward, so both are in the same save and the same upload. */
  private onDelivered(purchase: Purchase, product: MoneyProduct): void {
    const { user, eventLogger } = quarvel;
    // A subscription has no reward window: the last touch was before the payment dialog.
    playerActivity.notePlaying();
    if (purchase.isEarned) this.book.close(purchase);
    else this.book.deliver(purchase);
    product.onBought?.();
    user.incProgressCompare(PROGRESS_OF_PURCHASE);
    if (purchase.isLate) {
      const event = purchase.isFound ? 'product_compensate' : 'product_compensate_client';
      eventLogger.logEvent(event, { amount: purchase.isEarned ? 0 : product.price });
    }
    if (!purchase.isEarned) this.confirmWhenUploaded(purchase);
  }

  // ——— Confirmation ———

  private confirmDelivered(): void {
    for (const purchase of this.book.open) if (this.book.isDelivered(purchase)) this.confirmWhenUploaded(purchase);
  }

  private confirmWhenUploaded(purchase: Purchase): void {
    if (this.steps.has(purchase)) return;
    this.steps.set(purchase, 'upload');
    quarvel.synchronizer.whenUploaded(() => DataLoader.onSaved(() => this.confirm(purchase)));
  }

  private async confirm(purchase: Purchase): Promise<void> {
    const { book, steps } = this;
    if (steps.get(purchase) === 'confirmation') return;
    steps.delete(purchase);
    // Without a save the reward is lost too: the next start must deliver the purchase again.
    if (!book.open.includes(purchase) || !book.isDelivered(purchase) || DataLoader.corrupted) return;
    steps.set(purchase, 'confirmation');
    try {
      const isSale = !purchase.isConfirmed && (await this.validate(purchase));
      const isNews = book.confirm(purchase);
      // Without an order id, another device would take the next payment for this one until it knows of the
      // confirmation.
      if (!purchase.id) quarvel.synchronizer.sendPending();
      const product = purchase.findProduct();
      if (!isSale || !isNews || !product) return;
      reportSale(product);
      if (product.type !== 'subscription') this.logPurchase(purchase, product);
    } catch (error) {
      console.log(`Payments: confirmation failed (${purchase.code})`, error);
    } finally {
      steps.delete(purchase);
    }
  }

  // ——— Interrupted purchases ———

  override canCompensate(): boolean {
    return Boolean(this.findUnfinished) || this.book.open.some((purchase) => this.book.isDelivered(purchase));
  }

  override async compensate(): Promise<void> {
    const { book } = this;
    this.confirmDelivered();
    for (const purchase of [...book.open]) if (hasPaused(purchase.time, UPLOAD_PATIENCE_MS)) this.confirm(purchase);
    if (this.isSearching || !this.findUnfinished) return;
    this.isSearching = true;
    const { changes } = book;
    try {
      const found = await withTimeLimit(this.findUnfinished(), SEARCH_TIMEOUT_MS);
      if (found && changes === book.changes) {
        for (const purchase of found) this.addFound(purchase);
        if (found.length === 0) book.settle();
      }
    } catch (error) {
      console.log('Payments: search for unfinished purchases failed', error);
    }
    this.isSearching = false;
  }

  private addFound(purchase: Purchase): void {
    const { book, unknown } = this;
    const known = book.findOpen(purchase);
    const delivery = book.findDelivery(purchase);
    // The platform still lists it, even if another device has confirmed it.
    if (known) Object.assign(known, { isConfirmed: false, receipt: purchase.receipt ?? known.receipt });
    else if (delivery) {
      // Another device has delivered it, and was closed before the confirmation.
      Object.assign(purchase, { mark: delivery.mark, isFound: true });
      book.add(purchase);
      this.confirmWhenUploaded(purchase);
    } else if (purchase.findProduct()) this.receive(Object.assign(purchase, { isFound: true }));
    else if (!unknown.some(({ id, code }) => id === purchase.id && code === purchase.code)) {
      // Confirmed at once, because it would stand before other purchases in the next search.
      unknown.push(purchase);
      ReportStream.send('Unknown product', `${purchase.code} was paid for`);
      this.validate(purchase).catch((error) => console.log(`Payments: confirmation failed (${purchase.code})`, error));
    }
  }
}

function explainRefusal({ notice = 'messages:Product.PurchaseCancelled', error }: { notice?: string; error?: string }) {
  const { metha, notification } = quarvel;
  notification.create(notice);
  // The shop, which holds the focus, is usually still open.
  if (error) metha.openWindow({ focus: 'ErrorWindow' }, 'ErrorWindow', error);
}
