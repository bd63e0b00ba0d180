import { noop } from '../core/noop';
import { ONE_MINUTE } from '../core/time/durations';
import { hasPaused } from '../core/time/wallClock';
import type { OnAnswer, PaymentAnswer } from './StorePayments';

/**
 * The player can open another dialog after this time. Dialogs cover the game, so a player who taps again has closed the
 * last one without an answer of the SDK, or it hasn't appeared yet.
 */
const PATIENCE_MS = ONE_MINUTE;

/** For platforms that don't tell the payments of several dialogs apart: only one is open at a time. */
export class SingleDialog {
  private onAnswer: OnAnswer = noop;
  /** Undefined after an answer. */
  private openSince?: number;

  /** Opens the dialog with `show`, or refuses the payment while another dialog can still answer. */
  async open(show: () => void | Promise<void>, onAnswer: OnAnswer): Promise<void> {
    if (!hasPaused(this.openSince, PATIENCE_MS)) {
      onAnswer({ result: 'cancelled' });
      return;
    }
    this.openSince = Date.now();
    this.onAnswer = onAnswer;
    try {
      await show();
    } catch (error) {
      console.log('Payments: the SDK opened no dialog', error);
      this.answer({ result: 'failed', error: 'messages:InstantPayments.NotAvailable' });
    }
  }

  answer(answer: PaymentAnswer): void {
    this.end();
    this.onAnswer(answer);
  }

  /** The dialog has closed: the next one may open. */
  end(): void {
    this.openSince = undefined;
  }
}
