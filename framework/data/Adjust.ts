/** Stand-in for platforms without install tracking. */
export class Adjust {
  logEvent(_name: string): void {}

  logPurchase(_orderId: string, _price: number, _currency: string): void {}
}
