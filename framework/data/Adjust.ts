/** Answers for platforms that don't follow where players come from. */
export class Adjust {
  logEvent(_name: string): void {}

  logPurchase(_orderId: string, _price: number, _currency: string): void {}
}
