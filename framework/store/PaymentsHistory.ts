import type { MoneyProduct } from './MoneyProducts';

export interface Payment {
  /** US dollars. */
  price: number;
  /** The product's ids by store. */
  productId?: Record<string, string | number>;
  /** Price as the player read it. */
  textPrice?: string;
  /** Epoch milliseconds. */
  time: number;
}

/** Stand-in for builds without payments: the player has never paid. `StorePaymentsHistory` is the real one. */
export class PaymentsHistory {
  readonly onAddPaymentListeners: Record<string, () => void> = {};

  addPayment(_product: MoneyProduct): void {}

  /** Returns the spending class, 0 to 4, for payments within an interval such as "1 month". */
  classify(_interval = '1 month'): number {
    return 0;
  }

  isPayer(): boolean {
    return false;
  }

  getLastPayment(): Payment | undefined {
    return undefined;
  }

  /** Returns the most expensive of these products that the player has bought at least twice. */
  calcFavoriteProduct(_keys: readonly string[]): string | undefined {
    return undefined;
  }
}
