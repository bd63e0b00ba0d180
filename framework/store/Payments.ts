import { noop } from '../core/noop';
import type { WaitingReward } from '../flow/waitingRewards';
import type { ResultCode } from '../social/Social';
import type { MoneyProduct } from './MoneyProducts';
import type { PurchaseBook } from './PurchaseBook';

/**
 * Payments of builds that sell nothing. The others load `StorePayments`, whose subclasses speak with the platforms.
 */
export class Payments {
  /** Called when payments become available after the start. */
  readonly onAvailableListeners: Record<string, () => void> = {};
  /** Product that the player chose in the phone's store while the game was closed. */
  storeProductName?: string;
  /** The player's purchases. */
  readonly book?: PurchaseBook;

  // Optional operations: only some platforms have them.
  /**
   * Restores purchases made on another device. `onResult` gets false where that isn't possible, else a code of
   * `Social`.
   */
  restore?(onResult?: (result: ResultCode | false) => void): void;
  /** Sells the product that the player chose in the phone's store. */
  buyStoreProduct?(): void;
  cancelSubscription?(id: string, onResult: (code: ResultCode) => void): void;
  reactivateSubscription?(id: string, onResult: (code: ResultCode) => void): void;

  isAvailable(): boolean {
    return false;
  }

  /** False while the platform's store doesn't offer the product. */
  isProductExists(_key: string): boolean {
    return false;
  }

  /** Returns an amount of dollars as text in the player's currency. */
  calcLoadedPrice(_price: number): string {
    return '';
  }

  /** Returns the price text of the platform's store, which can differ from the converted price. */
  getPrice({ price }: MoneyProduct): string {
    return this.calcLoadedPrice(price);
  }

  /** Returns the price for the analytics, which compare countries. */
  getReportedPrice(product: MoneyProduct): string {
    return this.getPrice(product);
  }

  /** Sets the currency of prices that the platform doesn't write itself. */
  setCurrency(_code: string): void {}

  /** Runs a purchase. `onSuccess` is called when the player has taken the reward, `onFailure` when nothing was paid. */
  buy(_product: MoneyProduct, _onSuccess: () => void = noop, _onFailure: () => void = noop): void {}

  /** Delivers a product that the player has earned with ads. */
  deliverEarned(_product: MoneyProduct, _onSuccess: () => void = noop): void {}

  /** True when `compensate` has something to do. */
  canCompensate(): boolean {
    return false;
  }

  /** Looks for purchases that were interrupted. */
  compensate(): void {}

  /** Lists the rewards that the player has paid for and not received. */
  listRewards(): WaitingReward[] {
    return [];
  }

  /** True when this device's records know of purchases that another device's progress may lack. */
  hasPurchases(): boolean {
    return false;
  }
}
