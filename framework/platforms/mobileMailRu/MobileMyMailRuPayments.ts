import { ReportStream } from '../../core/errors/ReportStream';
import { noop } from '../../core/noop';
import { getRequestParameters } from '../../core/platform/getRequestParameters';
import { parseInterval } from '../../core/time/parseInterval';
import { withTimeLimit } from '../../core/time/withTimeLimit';
import { quarvel } from '../../quarvel';
import { askStoreServer } from '../../store/askStoreServer';
import type { MoneyProduct } from '../../store/MoneyProducts';
import type { Purchase } from '../../store/Purchase';
import type { OnAnswer } from '../../store/StorePayments';
import { isTester } from '../isTester';
import { MyMailRuPayments } from '../mailRu/MyMailRuPayments';

const TICK_MS = 500;
/** The server is asked on every third tick. */
const TICKS_PER_CHECK = 3;
const WATCH_TIME = parseInterval('30 minutes');

/** The payment page stays empty until the server is ready; the player gets it back after this time. */
const PREPARE_TIMEOUT_MS = 10_000;

/**
 * Opens the payment in a separate browser window. Only the game server knows its result: it reports one payment at a
 * time, without the product.
 *
 * Known gap: the product is only known from the order in the player's progress. When a device that was offline replaces
 * this progress by its own, a payment that is open at that moment can get lost.
 */
export class MobileMyMailRuPayments extends MyMailRuPayments {
  private widgetWindow?: Window | null;
  private ticker?: ReturnType<typeof setInterval>;

  protected override listen(): void {}

  protected override async open(product: MoneyProduct, onAnswer: OnAnswer): Promise<void> {
    // The player could still pay in the earlier page: close it, and wait for the next tap.
    if (this.widgetWindow && !this.widgetWindow.closed) {
      this.closePage();
      onAnswer({ result: 'cancelled' });
      return;
    }
    // Browsers block windows that don't open in the same turn as the tap. The name replaces a page from before a
    // restart.
    const page = window.open('about:blank', 'payment');
    if (!page) throw new Error('Mail.ru: the payment window was blocked');
    this.widgetWindow = page;
    const id = String(Date.now());
    try {
      await withTimeLimit(this.prepare(product.key, id), PREPARE_TIMEOUT_MS);
    } catch (error) {
      if (this.widgetWindow === page) this.closePage();
      throw error;
    }
    if (this.widgetWindow !== page) return;
    page.location.href = this.findAddress(product);
    reportTester(`opened ${product.key} ${id}`);
    this.watch(id, onAnswer);
  }

  /**
   * Delivers an earlier payment first, because the server would return its result for the new one. Then uploads the
   * order: any device of the player may be the one that finds it paid.
   */
  private async prepare(key: string, id: string): Promise<void> {
    const { orders } = this.book;
    const paid = await this.findPaid();
    for (const purchase of paid) this.receive(purchase);
    if (paid.length > 0) {
      this.deliverFirst();
      throw new Error('Mail.ru: an earlier payment comes first');
    }
    await askStoreServer('GET /mmrupayments/close/player');
    orders.add(key, id);
    orders.keepLatest();
    await new Promise<void>((resolve) => {
      quarvel.synchronizer.whenUploaded(resolve);
      quarvel.synchronizer.sendPending();
    });
  }

  private findAddress(product: MoneyProduct): string {
    const { appId = '', payments } = quarvel.config.sections?.mm ?? {};
    const { session_key = '' } = getRequestParameters();
    const { service_name, ...order } = this.describe(product);
    const query = [
      `appid=${encodeURIComponent(appId)}&session_key=${encodeURIComponent(session_key)}`,
      `service_id=${order.service_id}&service_name=${encodeName(service_name)}`,
      `mailiki_price=${order.mailiki_price}&mob=1`,
    ];
    return `${payments}/cgi-bin/app/paymentm?${query.join('&')}`;
  }

  private watch(id: string, onAnswer: OnAnswer): void {
    const start = Date.now();
    let ticks = 0;
    clearInterval(this.ticker);
    const ticker = setInterval(() => {
      ticks++;
      if (isReturnPage(this.widgetWindow)) this.widgetWindow?.close();
      if (Date.now() - start > WATCH_TIME) this.stopWatching();
      else if (ticks % TICKS_PER_CHECK === 0)
        isOrderPaid().then((isPaid) => {
          if (!isPaid || this.ticker !== ticker) return;
          this.stopWatching();
          reportTester(`paid ${id}`);
          onAnswer({ result: 'paid', id });
        }, noop);
    }, TICK_MS);
    this.ticker = ticker;
  }

  private stopWatching(): void {
    clearInterval(this.ticker);
    this.ticker = undefined;
    this.closePage();
  }

  private closePage(): void {
    this.widgetWindow?.close();
    this.widgetWindow = undefined;
  }

  protected override async validate(purchase: Purchase): Promise<boolean> {
    const { orders } = this.book;
    // Closed by another device. Closing the next payment would lose it.
    if (!orders.has(purchase.id)) return true;
    await super.validate(purchase);
    orders.remove(purchase.id);
    return true;
  }

  protected override findUnfinished = async () => (this.ticker ? undefined : this.findPaid());

  private async findPaid(): Promise<Purchase[]> {
    const { orders } = this.book;
    // Another device may have opened a later order.
    if (!quarvel.synchronizer.synced) throw new Error('Mail.ru: the latest order is unknown');
    orders.keepLatest();
    return orders.findPaid(isOrderPaid);
  }
}

/** Follows the payments of testers in the server's log. */
function reportTester(line: string): void {
  if (isTester(quarvel.config.sections?.mm)) ReportStream.send('mmdebug', line);
}

const isOrderPaid = async () => (await askStoreServer('GET /mmrupayments/check/player')) === 'ok' || undefined;

/** The portal leads back to the game's own address, the only one that can be read. */
function isReturnPage(page?: Window | null): boolean {
  try {
    return Boolean(page?.location.href.includes('vid='));
  } catch {
    return false;
  }
}

/** The payment page wants Cyrillic letters as they are. */
const encodeName = (name: string): string =>
  [...name].map((letter) => (/[а-я]/i.test(letter) ? letter : encodeURIComponent(letter))).join('');
