import { type Reader, read } from '../core/read';
import { parseInterval } from '../core/time/parseInterval';
import { DataLoader } from '../data/DataLoader';
import { DataLoaderTypes } from '../data/DataLoaderTypes';
import { missionSemaphores } from '../data/missionSemaphores';
import { ServerFlags } from '../data/ServerFlags';
import { quarvel } from '../quarvel';
import { findMoneyProduct, type MoneyProduct } from './MoneyProducts';
import { type Payment, PaymentsHistory } from './PaymentsHistory';
import { comparePrice } from './reportSale';

const readStoreId: Reader<string | number> = (id) => read.text(id) ?? read.whole(0)(id);
const readPayments = read.list(
  read.record(
    { price: read.number(0), productId: read.table(readStoreId), textPrice: read.text, time: read.time },
    'price',
    'time',
  ),
);
const readRecord = read.record({ payments: readPayments });

/** All confirmed payments on this device. Many features treat players by how much they have paid lately. */
export class StorePaymentsHistory extends PaymentsHistory {
  static readonly VIP_NONE = 0;
  static readonly VIP_WEAK = 1;
  static readonly VIP_MEDIUM = 2;
  static readonly VIP_WHALE = 3;
  static readonly VIP_BIGWHALE = 4;
  /** Payments within the interval, in US dollars. A player who has paid more is in the next spending class. */
  static readonly BRACKETS = [2.99, 9.99, 29.99, 99.99];

  /** Oldest first. */
  private readonly payments: Payment[];

  constructor() {
    super();
    const stored = DataLoader.load(DataLoaderTypes.PAYMENTS_HISTORY);
    // Older versions stored the list alone.
    this.payments = readPayments(stored) ?? readRecord(stored)?.payments ?? [];
  }

  override addPayment(product: MoneyProduct): void {
    const { abTest, eventLogger, missionManager, payments, serverFlags } = quarvel;
    const { price, id: productId } = product;
    this.payments.push({ price, productId: { ...productId }, textPrice: payments.getPrice(product), time: Date.now() });
    DataLoader.save(DataLoaderTypes.PAYMENTS_HISTORY, { payments: this.payments });
    serverFlags.setFlag(ServerFlags.PAYER);
    const amount = comparePrice(price);
    abTest.purchaseEvent(amount);
    const mission = missionManager.getRunningMission(missionSemaphores.SEMAPHORE_SECOND);
    if (mission) eventLogger.logEvent(`mission_${mission.entry.name}`, { amount });
    for (const listener of Object.values(this.onAddPaymentListeners)) listener();
  }

  override classify(interval = '1 month'): number {
    const since = Date.now() - parseInterval(interval);
    const last = this.payments.findLastIndex(({ time }) => time < since);
    const sum = this.payments.slice(last + 1).reduce((total, { price }) => total + price, 0);
    return StorePaymentsHistory.BRACKETS.filter((bracket) => sum >= bracket + 0.001).length;
  }

  override isPayer(): boolean {
    return this.payments.length > 0 || quarvel.serverFlags.hasFlag(ServerFlags.PAYER);
  }

  override getLastPayment(): Payment | undefined {
    return this.payments.at(-1);
  }

  override calcFavoriteProduct(keys: readonly string[]): string | undefined {
    const products = keys.flatMap((key) => findMoneyProduct(key) ?? []);
    // Payments hold no keys: of several products with the same price the last counts.
    const keyOfPrice = new Map(products.map(({ price, key }) => [price, key]));
    const isFavorite = ({ price, key }: MoneyProduct) =>
      keyOfPrice.get(price) === key && this.payments.filter((payment) => payment.price === price).length > 1;
    return products
      .filter(isFavorite)
      .reduce<MoneyProduct | undefined>(
        (best, product) => (best && best.price >= product.price ? best : product),
        undefined,
      )?.key;
  }
}
