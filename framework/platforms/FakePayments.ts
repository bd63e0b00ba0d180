import { Messages } from '../core/Messages';
import { noop } from '../core/noop';
import { type ResultCode, Social } from '../social/Social';
import type { MoneyProduct } from '../store/MoneyProducts';
import { type OnAnswer, StorePayments } from '../store/StorePayments';

const ANSWER_DELAY_MS = 1000;

/** Payments on a developer's own machine: a dialog of the browser asks whether the purchase succeeds. */
export class FakePayments extends StorePayments {
  protected override open(product: MoneyProduct, onAnswer: OnAnswer): void {
    setTimeout(() => {
      const isPaid = confirm(`Buying? ${Messages.get(product.title)} for ${product.price}`);
      if (!isPaid) console.log('Fake payment cancelled');
      onAnswer({ result: isPaid ? 'paid' : 'cancelled' });
    }, ANSWER_DELAY_MS);
  }

  override restore(onResult: (result: ResultCode | false) => void = noop): void {
    setTimeout(() => onResult(Social.CODE_SUCCEED), ANSWER_DELAY_MS);
  }
}
