import { noop } from '../core/noop';
import { ONE_MINUTE } from '../core/time/durations';
import { hasPaused } from '../core/time/wallClock';
import type { OnAnswer, PaymentAnswer } from './StorePayments';

/**
 * The player can open another dialog after this time. Dialogs cover the game, so a player who taps again has closed the
 * last one without an answer of the SDK, or it hasn't appeared yet.
 */
const PATIENCE_MS = ONE_MINUTE;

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
