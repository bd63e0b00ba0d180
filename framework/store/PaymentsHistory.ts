export interface Payment {
  when: number;
  price: number;
}

/** Answers for a build without a shop: the player has never paid. */
export class PaymentsHistory {
  readonly onAddPaymentListeners: Record<string, () => void> = {};

  /** The player's class by what he paid within a time such as "1 month"; 0 is the lowest. */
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
