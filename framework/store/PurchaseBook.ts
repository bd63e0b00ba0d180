import { read } from '../core/read';
import { DataLoader } from '../data/DataLoader';
import { DataLoaderTypes } from '../data/DataLoaderTypes';
import type { Synced } from '../data/sync/syncTasks';
import { quarvel } from '../quarvel';
import { type Delivery, loadPurchases, Purchase, savePurchases } from './Purchase';

/** Number of deliveries that are kept. */
const LIMIT = 20;

const readDeliveries = read.list(
  read.record(
    { mark: read.text, code: read.text, isConfirmed: read.flag, isFound: read.flag },
    ...(['mark', 'code', 'isConfirmed', 'isFound'] as const),
  ),
);
const describe = ({ mark, code, isConfirmed, isFound }: Purchase): Delivery => ({ mark, code, isConfirmed, isFound });

/**
 * The player's purchases, in two lists:
 *
 * - `open` belongs to this device: paid purchases that it has yet to deliver or to confirm.
 * - The latest deliveries belong to the player's progress: they are saved and uploaded together with the rewards, and
 *   replaced together with them. So a purchase has been delivered exactly when it stands there.
 */
export class PurchaseBook implements Synced<Delivery[]> {
  /** Grows with each change: a search that began earlier has an outdated result. */
  changes = 0;
  readonly open = loadPurchases(DataLoaderTypes.CLIENT_COMPENSATE_PRODUCTS);
  private deliveries: Delivery[] =
    readDeliveries(DataLoader.load(DataLoaderTypes.DELIVERIES)) ??
    this.open.filter(({ isDelivered }) => isDelivered).map(describe);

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

  isDelivered({ mark }: Purchase): boolean {
    return this.deliveries.some((delivery) => delivery.mark === mark);
  }

  /** Returns the delivery of a purchase that a search has found. */
  findDelivery({ id, code }: Purchase): Delivery | undefined {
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
   * Closes a purchase that the platform has forgotten. Returns false when another device has confirmed it before. Saves at
   * once: a second confirmation could meet another payment for the same product.
   */
  confirm(purchase: Purchase): boolean {
    const delivery = this.deliveries.find(({ mark }) => mark === purchase.mark);
    const isFirst = delivery?.isConfirmed === false;
    if (isFirst) delivery.isConfirmed = true;
    this.close(purchase);
    if (isFirst) this.saveDeliveries();
    DataLoader.processSaveQueue();
    return isFirst;
  }

  /** The platform lists no purchase: other devices have confirmed theirs. */
  settle(): void {
    const unsettled = this.deliveries.filter((delivery) => !delivery.isConfirmed && !this.isOpen(delivery));
    for (const delivery of unsettled) delivery.isConfirmed = true;
    if (unsettled.length > 0) this.saveDeliveries();
  }

  /** Opens all deliveries again until the next upload: the player's progress may be replaced by that of an account. */
  reopen(): void {
    for (const delivery of this.deliveries) this.openAgain(delivery);
    this.saveOpen();
  }

  getInfo(): Delivery[] {
    return this.deliveries;
  }

  /** The server's copy has replaced this device's progress: purchases that it lacks must be delivered to it. */
  updateInfo(info: Delivery[] | undefined): void {
    const { deliveries } = this;
    // The copy of an older version has no list. It contains what was confirmed, because that follows the upload.
    this.deliveries = readDeliveries(info) ?? deliveries.filter((delivery) => !this.isOpen(delivery));
    const isKept = ({ mark }: Delivery) => this.deliveries.some((delivery) => delivery.mark === mark);
    // Deliveries before the last common one have left the list because of its limit.
    const lastCommon = deliveries.findLastIndex(isKept);
    const isComplete = lastCommon >= 0 || this.deliveries.length < LIMIT;
    for (const delivery of isComplete ? deliveries.slice(lastCommon + 1) : []) this.openAgain(delivery);
    const foreign = this.deliveries.filter(({ mark }) => !deliveries.some((delivery) => delivery.mark === mark));
    for (const purchase of this.open) {
      if (!this.isDelivered(purchase)) this.prepareAgain(purchase, foreign);
      Object.assign(purchase, { isLate: true, isUploaded: this.isDelivered(purchase) });
    }
    this.saveOpen();
    this.saveDeliveries(true);
  }

  /**
   * Prepares a purchase that the new progress lacks for its delivery. Without order ids, another device may have found and
   * delivered the same payment: then the purchase takes over that delivery's mark.
   */
  private prepareAgain(purchase: Purchase, foreign: Delivery[]): void {
    const isSame = ({ code, isFound }: Delivery) => code === purchase.code && (isFound || purchase.isFound);
    const index = purchase.id ? -1 : foreign.findIndex(isSame);
    if (index >= 0) purchase.mark = foreign.splice(index, 1)[0]!.mark;
    else purchase.isShown = false;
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
