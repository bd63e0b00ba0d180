import { noop } from '../core/noop';
import { ONE_MINUTE } from '../core/time/durations';
import { hasPaused } from '../core/time/wallClock';
import type { OnAnswer, PaymentAnswer } from './StorePayments';

/** A dialog that hasn't answered by then may have got lost: the player can open another one. */
const PATIENCE_MS = 3 * ONE_MINUTE;

/** For SDKs whose answers don't say which payment dialog they belong to: only one is open at a time. */
export class SingleDialog {
  private onAnswer: OnAnswer = noop;
  /** Undefined after an answer. */
  private openSince?: number;

  /** Opens the dialog with `show`, or refuses the payment while another dialog can still answer. */
  open(show: () => void, onAnswer: OnAnswer): void {
    if (!hasPaused(this.openSince, PATIENCE_MS)) {
      onAnswer({ result: 'cancelled' });
      return;
    }
    this.openSince = Date.now();
    this.onAnswer = onAnswer;
    try {
      show();
    } catch (error) {
      this.openSince = undefined;
      throw error;
    }
  }

  answer(answer: PaymentAnswer): void {
    this.openSince = undefined;
    this.onAnswer(answer);
  }
}
