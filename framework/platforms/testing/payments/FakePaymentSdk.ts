import type { StorePayments } from '../../../store/StorePayments';

export type Outcome = 'paid' | 'failed' | 'cancelled';

/** The player's payments as the platform and the game server know them. They remain after the page is closed. */
export interface PaymentWorld {
  /** Ends the open payment dialog. The SDK sets it when the dialog opens. */
  end?: (outcome: Outcome) => void;
  /** The player has closed the page: the SDK can't tell it anything. */
  isPageClosed?: boolean;
  /** The SDK throws instead of opening the dialog. */
  isBroken?: boolean;
  /** The game server doesn't answer. */
  isServerDown?: boolean;
  /** Keys or ids of purchases that were paid and not yet confirmed. */
  unfinished: string[];
  /** State of the last transaction, where the platform can be asked about it. */
  status?: string;
}

/** The payment part of a platform's SDK, as small as a test needs it. */
export interface FakePaymentSdk {
  source: string;
  /** Price text of the product for 2.99 dollars. */
  price: string;
  /** Puts the SDK into the page, and starts the adapter. Called again after a restart, with the same world. */
  start(world: PaymentWorld): StorePayments;
  /** The platform or the server knows purchases that the page didn't see finished. */
  canFindUnfinished?: boolean;
  /** Only the server knows about payments, and it doesn't hear of failures. */
  isSilentOnFailure?: boolean;
}
