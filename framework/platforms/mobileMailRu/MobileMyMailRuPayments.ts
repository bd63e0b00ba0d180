import { noop } from '../../core/noop';
import { getRequestParameters } from '../../core/platform/getRequestParameters';
import { parseInterval } from '../../core/time/parseInterval';
import { quarvel } from '../../quarvel';
import { askStoreServer } from '../../store/askStoreServer';
import type { MoneyProduct } from '../../store/MoneyProducts';
import { OpenOrders } from '../../store/OpenOrders';
import type { Purchase } from '../../store/Purchase';
import type { OnAnswer } from '../../store/StorePayments';
import { MyMailRuPayments } from '../mailRu/MyMailRuPayments';

const TICK_MS = 500;
/** The server is asked on every third tick. */
const TICKS_PER_CHECK = 3;
const WATCH_TIME = parseInterval('30 minutes');

/** Opens the payment in a separate browser window. Only the game server knows its result. */
export class MobileMyMailRuPayments extends MyMailRuPayments {
  private readonly openOrders = new OpenOrders();
  private widgetWindow?: Window | null;
  private ticker?: ReturnType<typeof setInterval>;

  protected override listen(): void {}

  protected override open(product: MoneyProduct, onAnswer: OnAnswer): void {
    // The earlier page can still be paid, and the server doesn't name the product: close the page and wait for a next tap.
    if (this.widgetWindow && !this.widgetWindow.closed) {
      this.closePage();
      onAnswer({ result: 'cancelled' });
      return;
    }
    clearInterval(this.ticker);
    this.ticker = undefined;
    const { appId = '', payments } = quarvel.config.sections?.mm ?? {};
    const { session_key = '' } = getRequestParameters();
    const { service_name, ...order } = this.describe(product);
    const query = [
      `appid=${encodeURIComponent(appId)}&session_key=${encodeURIComponent(session_key)}`,
      `service_id=${order.service_id}&service_name=${encodeName(service_name)}`,
      `mailiki_price=${order.mailiki_price}&mob=1`,
    ];
    // Browsers block windows that don't open in the same turn as the tap.
    this.widgetWindow = window.open(`${payments}/cgi-bin/app/paymentm?${query.join('&')}`);
    if (!this.widgetWindow) throw new Error('Mail.ru: the payment window was blocked');
    const id = String(Date.now());
    const begin = () => {
      this.openOrders.clear();
      this.openOrders.add(product.key, id);
      this.watch(id, onAnswer);
    };
    const refuse = () => {
      this.closePage();
      onAnswer({ result: 'failed' });
    };
    this.settlePrevious().then(begin, refuse);
  }

  /** The server knows one payment at a time, and would return the result of the previous one. */
  private async settlePrevious(): Promise<void> {
    const close = () => askStoreServer('GET /mmrupayments/close/player');
    if (this.openOrders.isEmpty) {
      await close().catch(noop);
      return;
    }
    for (const purchase of await this.openOrders.findPaid(isOrderPaid)) this.receive(purchase);
    await close();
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
    // A later payment has closed it.
    if (!this.openOrders.has(purchase.id)) return true;
    await super.validate(purchase);
    this.openOrders.remove(purchase.id);
    return true;
  }

  protected override findUnfinished = async () => (this.ticker ? undefined : this.openOrders.findPaid(isOrderPaid));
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
