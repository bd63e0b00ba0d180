import { throwAsync } from '../../core/errors/throwAsync';
import { parseInterval } from '../../core/time/parseInterval';
import { quarvel } from '../../quarvel';
import { Social } from '../../social/Social';
import { findMoneyProduct, type MoneyProduct } from '../../store/MoneyProducts';
import type { Purchase } from '../../store/Purchase';
import { type OnAnswer, StorePayments } from '../../store/StorePayments';
import { isTester } from '../isTester';

interface Transaction {
  transaction?: { id: string | number; link: string };
  status?: string;
}

/** Opens a window of the portal; the callback runs when the player has closed it. */
type OpenWindow = (link: string, width: number, height: number, callback: () => void) => void;

const CHECK_INTERVAL_MS = 1000;
const WATCH_TIME = parseInterval('3 minutes');

const getSection = () => quarvel.config.sections?.draugiem;

/** Draugiem knows products by service numbers, which come with the build. */
export class DraugiemPayments extends StorePayments {
  private ticker?: ReturnType<typeof setInterval>;

  override isProductExists(key: string): boolean {
    return Boolean(findMoneyProduct(key) && getSection()?.products?.[key]);
  }

  override calcLoadedPrice(price: number): string {
    return `${price} €`;
  }

  protected override async open({ key, price }: MoneyProduct, onAnswer: OnAnswer): Promise<void> {
    const section = getSection();
    const service = section?.products?.[key];
    if (!service) {
      throwAsync(`Draugiem payment configuration error for ${key}`);
      onAnswer({ result: 'failed' });
      return;
    }
    const { transaction } = await ask('transactions/create', {
      price: isTester(section) ? 1 : Math.round(100 * price),
      service,
    });
    const { id, link } = transaction!;
    this.book.orders.add(key, String(id));
    const { draugiemWindowOpen } = globalThis as unknown as { draugiemWindowOpen: OpenWindow };
    draugiemWindowOpen(link, 350, 400, () => this.watch(String(id), onAnswer));
  }

  /** The portal can need some seconds to book a payment. */
  private watch(id: string, onAnswer: OnAnswer): void {
    const start = Date.now();
    clearInterval(this.ticker);
    const ticker = setInterval(async () => {
      if (Date.now() - start > WATCH_TIME) clearInterval(ticker);
      const isPaid = await isTransactionPaid(id).catch(() => undefined);
      if (isPaid === undefined || this.ticker !== ticker) return;
      clearInterval(ticker);
      this.ticker = undefined;
      if (!isPaid) this.book.orders.remove(id);
      onAnswer(isPaid ? { result: 'paid', id } : { result: 'failed' });
    }, CHECK_INTERVAL_MS);
    this.ticker = ticker;
  }

  protected override async validate({ id }: Purchase): Promise<boolean> {
    this.book.orders.remove(id);
    return true;
  }

  protected override findUnfinished = () => this.book.orders.findPaid(isTransactionPaid);
}

/** True when paid, false when refused, undefined while the portal waits for the player. */
async function isTransactionPaid(id: string): Promise<boolean | undefined> {
  const { status } = await ask('transactions/check', { id });
  return status === 'OK' ? true : status === 'FAILED' ? false : undefined;
}

const ask = (action: string, parameters: Record<string, unknown>): Promise<Transaction> =>
  new Promise((resolve, reject) =>
    quarvel.social.api(action, 'post', parameters, (code, answer) => {
      if (code === Social.CODE_SUCCEED) resolve(answer as Transaction);
      else reject(new Error(`Draugiem: ${action} failed (code ${code})`));
    }),
  );
