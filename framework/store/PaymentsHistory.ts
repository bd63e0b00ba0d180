export interface Payment {
  when: number;
  price: number;
}

/** Stand-in for builds without payments: reports that the player has never paid. */
export class PaymentsHistory {
  readonly onAddPaymentListeners: Record<string, () => void> = {};

  /** Returns the spending class (0 is the lowest) for payments within an interval such as "1 month". */
  classify(_interval: string): number {
    return 0;
  }

  isPayer(): boolean {
    return false;
  }

  getLastPayment(): Payment | undefined {
    return undefined;
  }
}
