import { read } from '../core/read';
import { DataLoader } from '../data/DataLoader';
import { DataLoaderTypes } from '../data/DataLoaderTypes';
import type { Synced } from '../data/sync/syncTasks';
import { quarvel } from '../quarvel';
import { OpenOrders } from './OpenOrders';
import { type Delivery, loadPurchases, Purchase, savePurchases } from './Purchase';

/** Number of deliveries that are kept. */
const LIMIT = 20;

const readDeliveries = read.list(
  read.record(
    {
      mark: read.text,
      code: read.text,
      time: read.time,
      isConfirmed: read.flag,
      confirmedAt: read.time,
      isFound: read.flag,
    },
    ...(['mark', 'code', 'time', 'isConfirmed', 'isFound'] as const),
  ),
);
const describe = ({ mark, code, time, isConfirmed, confirmedAt, isFound }: Purchase): Delivery => {
  return { mark, code, time, isConfirmed, confirmedAt, isFound };
};
const closeDelivery = (delivery: Delivery) =>
  void Object.assign(delivery, { isConfirmed: true, confirmedAt: Date.now() });

interface BookInfo {
  list: Delivery[];
  orders: unknown;
}

/**
 * The player's purchases, in two lists:
 *
 * - `open` belongs to this device: paid purchases that it has yet to deliver or to confirm.
 * - The latest deliveries belong to the player's progress: they are saved and uploaded together with the rewards, and
 *   replaced together with them. A purchase counts as delivered exactly while it is in this list.
 */
export class PurchaseBook implements Synced<BookInfo> {
  /** Grows with each change: a search that began earlier has an outdated result. */
  changes = 0;
  readonly orders = new OpenOrders();
  readonly open = loadPurchases(DataLoaderTypes.CLIENT_COMPENSATE_PRODUCTS);
  private deliveries: Delivery[] =
    readDeliveries(DataLoader.load(DataLoaderTypes.DELIVERIES)) ??
    this.open.filter(({ wasDelivered }) => wasDelivered).map(describe);

  get isEmpty(): boolean {
    return this.open.length === 0 && this.deliveries.length === 0 && this.orders.isEmpty;
  }

  // ——— Purchases of this device ———

  /** Stores the purchase at once: the page can be closed at any moment. */
  add(purchase: Purchase): void {
    this.open.push(purchase);
    this.saveOpen();
    DataLoader.processSaveQueue();
  }

  close(purchase: Purchase): void {
    const index = this.open.indexOf(purchase);
    if (index >= 0) this.open.splice(index, 1);
    this.saveOpen();
  }

  /** Returns the open purchase that a search has found. Without order ids it is the one of the same product. */
  findOpen({ id, code }: Purchase): Purchase | undefined {
    return this.open.find((one) => (id ? one.mark === id : !one.id && !one.isConfirmed && one.code === code));
  }

  has(purchase: Purchase): boolean {
    return this.isOpen(purchase) || this.isDelivered(purchase);
  }

  // ——— Deliveries in the player's progress ———

  get lastDeliveryTime(): number | undefined {
    return this.deliveries.at(-1)?.time;
  }

  isDelivered({ mark }: { mark: string }): boolean {
    return this.deliveries.some((delivery) => delivery.mark === mark);
  }

  /** Returns the delivery of a purchase that a search has found. */
  findDelivery({ id, code }: { id?: string; code: string }): Delivery | undefined {
    return this.deliveries.find((one) => (id ? one.mark === id : !one.isConfirmed && one.code === code));
  }

  /** Call it in the turn that grants the reward. */
  deliver(purchase: Purchase): void {
    this.deliveries.push(describe(purchase));
    const excess = this.deliveries.length - LIMIT;
    this.deliveries = this.deliveries.filter((delivery, index) => index >= excess || this.isOpen(delivery));
    this.saveDeliveries();
  }

  /**
   * Closes a purchase that the platform has forgotten. Returns false when another device has confirmed it before. Saves
   * at once: a second confirmation could meet another payment for the same product.
   */
  confirm(purchase: Purchase): boolean {
    const delivery = this.deliveries.find(({ mark }) => mark === purchase.mark);
    const isFirst = delivery?.isConfirmed === false;
    if (isFirst) closeDelivery(delivery);
    this.close(purchase);
    if (isFirst) this.saveDeliveries();
    DataLoader.processSaveQueue();
    return isFirst;
  }

  /** The platform lists no purchase: other devices have confirmed theirs. */
  settle(): void {
    const unsettled = this.deliveries.filter((delivery) => !delivery.isConfirmed && !this.isOpen(delivery));
    unsettled.forEach(closeDelivery);
    if (unsettled.length > 0) this.saveDeliveries();
  }

  /** Opens all deliveries again until the next upload: the player's progress may be replaced by that of an account. */
  reopen(): void {
    for (const delivery of this.deliveries) this.openAgain(delivery);
    this.saveOpen();
  }

  getInfo(): BookInfo {
    return { list: this.deliveries, orders: this.orders.getInfo() };
  }

  /** The server's copy has replaced this device's progress: purchases that it lacks must be delivered to it. */
  updateInfo({ list, orders }: Partial<BookInfo>): void {
    const before = this.deliveries;
    // The copy of an older version has no list. It contains what was confirmed, because that follows the upload.
    this.deliveries = readDeliveries(list) ?? before.filter((delivery) => !this.isOpen(delivery));
    // A full list has lost its oldest entries.
    const oldest = this.deliveries.length < LIMIT ? 0 : Math.min(...this.deliveries.map(({ time }) => time));
    for (const delivery of before) if (delivery.time >= oldest && !this.isDelivered(delivery)) this.openAgain(delivery);
    const foreign = this.deliveries.filter(({ mark }) => !before.some((delivery) => delivery.mark === mark));
    for (const purchase of this.open) this.compare(purchase, foreign);
    this.orders.updateInfo(orders);
    this.saveOpen();
    this.saveDeliveries(true);
  }

  /** Brings an open purchase into line with the deliveries, some of which other devices have made. */
  private compare(purchase: Purchase, foreign: Delivery[]): void {
    const isSame = (delivery: Delivery) => !purchase.id && isSamePayment(purchase, delivery);
    const twin = this.isDelivered(purchase) ? -1 : foreign.findIndex(isSame);
    if (twin >= 0) purchase.mark = foreign.splice(twin, 1)[0]!.mark;
    const delivery = this.deliveries.find(({ mark }) => mark === purchase.mark);
    purchase.buyer = undefined;
    purchase.isConfirmed ||= delivery?.isConfirmed ?? false;
  }

  private isOpen({ mark }: { mark: string }): boolean {
    return this.open.some((purchase) => purchase.mark === mark);
  }

  private openAgain(delivery: Delivery): void {
    if (!this.isOpen(delivery)) this.open.push(Purchase.restore(delivery));
  }

  private saveOpen(): void {
    this.changes++;
    savePurchases(DataLoaderTypes.CLIENT_COMPENSATE_PRODUCTS, this.open);
  }

  private saveDeliveries(fromServer = false): void {
    this.changes++;
    DataLoader.save(DataLoaderTypes.DELIVERIES, this.deliveries);
    if (!fromServer) quarvel.synchronizer.addUpdateTask('tempgoods');
  }
}

/** Without order ids, a device can have found and delivered a payment that another one knows from its dialog. */
const isSamePayment = (one: Delivery, other: Delivery): boolean =>
  one.code === other.code && (one.isFound || other.isFound) && !isFoundAfter(one, other) && !isFoundAfter(other, one);

/** A search doesn't find payments that were confirmed before. */
const isFoundAfter = ({ isFound, time }: Delivery, { confirmedAt = Number.POSITIVE_INFINITY }: Delivery): boolean =>
  isFound && time > confirmedAt;
