import { StorePayments } from '../store/StorePayments';

/** For platforms with ads and without payments: it only delivers what players earn with ads. */
export class NoPayments extends StorePayments {
  override isAvailable(): boolean {
    return false;
  }

  protected override open(): void {}
}
