import type { StorePayments } from '../../../store/StorePayments';
import type { PaymentWorld } from './PaymentWorld';

/** The payment part of a platform's SDK, as small as a test needs it. */
export interface FakePaymentSdk {
  source: string;
  /** Price text of the product for 2.99 dollars. */
  price: string;
  /** Puts the SDK into the page, and starts the adapter. Called again after a restart, with the same world. */
  start(world: PaymentWorld): StorePayments;
  /** The platform or the server knows purchases that the page didn't see finished. */
  canFindUnfinished?: boolean;
  /** The page runs inside a phone's app, which goes on without it. */
  isInApp?: boolean;
  /** The game server says that a payment waits, but not for which product. */
  namesNoProducts?: boolean;
  /** Only the server knows about payments, and it doesn't hear of failures. */
  isSilentOnFailure?: boolean;
}
