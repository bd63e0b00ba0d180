import { read } from '../core/read';
import { DataLoader } from '../data/DataLoader';
import { DataLoaderTypes } from '../data/DataLoaderTypes';
import { quarvel } from '../quarvel';
import { loadPurchases, Purchase, savePurchases } from './Purchase';

/** Fields that other devices need to ask for an order. */
interface OrderInfo {
  code: string;
  id: string;
  time: number;
}

const readInfo = read.list(
  read.record({ code: read.text, id: read.text, time: read.time }, ...(['code', 'id', 'time'] as const)),
);

/**
 * Orders that the player may still pay, for platforms that keep no list of paid purchases. They are uploaded with the
 * player's progress, so that any device can ask the platform about them.
 */
export class OpenOrders {
  private orders = loadPurchases(DataLoaderTypes.OPEN_ORDERS);

  get isEmpty(): boolean {
    return this.orders.length === 0;
  }

  add(code: string, id: string): void {
    this.orders.push(new Purchase(code, id));
    this.save();
    DataLoader.processSaveQueue();
  }

  has(id?: string): boolean {
    return this.orders.some((order) => order.id === id);
  }

  remove(id?: string): void {
    this.orders = this.orders.filter((order) => order.id !== id);
    this.save();
  }

  /** Forgets all orders before the latest one. */
  keepLatest(): void {
    if (this.orders.length < 2) return;
    const latest = Math.max(...this.orders.map(({ time }) => time));
    this.orders = this.orders.filter(({ time }) => time === latest);
    this.save();
  }

  /** `check` returns false for an order that will never be paid, and undefined for one that may still be. */
  async findPaid(check: (id: string) => Promise<boolean | undefined>): Promise<Purchase[]> {
    const results = await Promise.all(this.orders.map(async (order) => ({ order, isPaid: await check(order.id!) })));
    for (const { order, isPaid } of results) if (isPaid === false) this.remove(order.id);
    return results.filter(({ isPaid }) => isPaid).map(({ order }) => new Purchase(order.code, order.id));
  }

  getInfo(): OrderInfo[] {
    return this.orders.map(({ code, id, time }) => ({ code, id: id!, time }));
  }

  /** Keeps the orders of this device: the platform can still report them as paid. */
  updateInfo(info: unknown): void {
    const foreign = (readInfo(info) ?? []).filter(({ id }) => !this.has(id));
    this.orders.push(...foreign.map(({ code, id, time }) => Object.assign(new Purchase(code, id), { time })));
    this.save(true);
  }

  private save(fromServer = false): void {
    savePurchases(DataLoaderTypes.OPEN_ORDERS, this.orders);
    if (!fromServer) quarvel.synchronizer.addUpdateTask('tempgoods');
  }
}
