import { read } from '../core/read';
import { DataLoader } from '../data/DataLoader';
import { DataLoaderTypes } from '../data/DataLoaderTypes';
import type { MoneyProduct } from './MoneyProducts';
import { findPaidProduct, type PaidProduct } from './paidProducts';

const readCodes = read.list(read.text);

/** How a platform answers who wants to pay. */
export interface PaymentAnswer {
  isPaid: boolean;
  /** What went wrong, as the key of a text. */
  error?: string;
}

/**
 * Takes money for the goods of the shop. This one answers for a build in which nobody can pay; each platform has its
 * own. What was paid for stays on a list of the device until the player has taken it.
 */
export class Payments {
  /** Would hear when paying becomes possible. */
  readonly onAvailableListeners: Record<string, () => void> = {};
  /** The code of a product that the player paid for and never got, as the server says. */
  compensateProductCode?: string;
  /** What the player chose in the phone's own store while the game was closed. */
  storeProductName?: string;

  private readonly owed = readCodes(DataLoader.load(DataLoaderTypes.CLIENT_COMPENSATE_PRODUCTS)) ?? [];

  // What only some shops can do: look whether it's there before you ask.
  /** Asks the server for purchases that were never finished. */
  compensate?(): void;
  /** Brings back what was bought on another device. */
  restore?(): void;
  /** Sells what the player chose in the phone's own store. */
  buyStoreProduct?(): void;

  isAvailable(): boolean {
    return false;
  }

  /** As the platform writes it. */
  getPrice({ price }: MoneyProduct): string {
    return `$ ${price}`;
  }

  /** Asks the player to pay. He may take his time, and some platforms never answer. */
  open(_product: MoneyProduct, _onAnswer: (answer: PaymentAnswer) => void): void {}

  // ——— What the player is owed ———

  canCompensate(): boolean {
    return false;
  }

  /** The player has paid: his device remembers it from now on. */
  addClientCompensateProduct(code: string): void {
    this.owed.push(code);
    this.saveOwed();
  }

  /** The code of a product that this device knows to be paid for and not given. What isn't sold any more can't be. */
  getClientCompensateProduct(): string | undefined {
    return this.owed.find((code) => this.findProduct(code));
  }

  /** The player has it now. */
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
