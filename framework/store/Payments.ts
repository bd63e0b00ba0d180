import { read } from '../core/read';
import { DataLoader } from '../data/DataLoader';
import { DataLoaderTypes } from '../data/DataLoaderTypes';
import type { MoneyProduct } from './MoneyProducts';
import { findPaidProduct, type PaidProduct } from './paidProducts';

const readCodes = read.list(read.text);

/** Result of the platform's payment dialog. */
export interface PaymentAnswer {
  isPaid: boolean;
  /** Text key of the error message. */
  error?: string;
}

/**
 * Sells products for money. Each platform has a subclass; this base class serves builds that sell nothing. A paid
 * product stays in local storage until the player has received it.
 */
export class Payments {
  /** Called when payments become available after the start. */
  readonly onAvailableListeners: Record<string, () => void> = {};
  /** Code of a product that was paid for but not delivered, as reported by the server. */
  compensateProductCode?: string;
  /** Product that the player chose in the phone's store while the game was closed. */
  storeProductName?: string;

  private readonly owed = readCodes(DataLoader.load(DataLoaderTypes.CLIENT_COMPENSATE_PRODUCTS)) ?? [];

  // Optional operations: only some platforms have them.
  /** Asks the server for unfinished purchases. */
  compensate?(): void;
  /** Restores purchases made on another device. */
  restore?(): void;
  /** Sells the product that the player chose in the phone's store. */
  buyStoreProduct?(): void;

  isAvailable(): boolean {
    return false;
  }

  /** Price text in the platform's format. */
  getPrice({ price }: MoneyProduct): string {
    return `$ ${price}`;
  }

  /** Opens the payment dialog. The answer can take minutes, and some platforms never answer. */
  open(_product: MoneyProduct, _onAnswer: (answer: PaymentAnswer) => void): void {}

  // ——— Undelivered products ———

  canCompensate(): boolean {
    return false;
  }

  /** Stores a paid product until `processClientCompensateProduct` removes it. */
  addClientCompensateProduct(code: string): void {
    this.owed.push(code);
    this.saveOwed();
  }

  /** Returns the first paid and undelivered product. Codes that this version doesn't know are skipped. */
  getClientCompensateProduct(): string | undefined {
    return this.owed.find((code) => this.findProduct(code));
  }

  /** Removes a delivered product from the list. */
  processClientCompensateProduct(code: string): void {
    const place = this.owed.indexOf(code);
    if (place < 0) return;
    this.owed.splice(place, 1);
    this.saveOwed();
  }

  findProduct(code: string): PaidProduct | undefined {
    return findPaidProduct(code);
  }

  private saveOwed(): void {
    const { CLIENT_COMPENSATE_PRODUCTS } = DataLoaderTypes;
    if (this.owed.length > 0) DataLoader.save(CLIENT_COMPENSATE_PRODUCTS, this.owed);
    else DataLoader.remove(CLIENT_COMPENSATE_PRODUCTS);
  }
}
