import { DataLoader } from '../data/DataLoader';
import { DataLoaderTypes } from '../data/DataLoaderTypes';
import { loadPurchases, Purchase, savePurchases } from './Purchase';

/**
 * Orders that were opened at a platform, for platforms that keep no list of paid purchases. After a restart the platform
 * is asked about each.
 */
export class OpenOrders {
  private orders = loadPurchases(DataLoaderTypes.OPEN_ORDERS);

  add(code: string, id: string): void {
    this.orders.push(new Purchase(code, id));
    this.save();
    DataLoader.processSaveQueue();
  }

  get isEmpty(): boolean {
    return this.orders.length === 0;
  }

  has(id?: string): boolean {
    return this.orders.some((order) => order.id === id);
  }

  clear(): void {
    this.orders = [];
    this.save();
  }

  remove(id?: string): void {
    this.orders = this.orders.filter((order) => order.id !== id);
    this.save();
  }

  /** `check` returns false for an order that will never be paid, and undefined for one that may still be. */
  async findPaid(check: (id: string) => Promise<boolean | undefined>): Promise<Purchase[]> {
    const results = await Promise.all(this.orders.map(async (order) => ({ order, isPaid: await check(order.id!) })));
    for (const { order, isPaid } of results) if (isPaid === false) this.remove(order.id);
    return results.filter(({ isPaid }) => isPaid).map(({ order }) => new Purchase(order.code, order.id));
  }

  private save(): void {
    savePurchases(DataLoaderTypes.OPEN_ORDERS, this.orders);
  }
}
