import { FullscreenControlButton } from '../../hud/controlButtons';
import { quarvel } from '../../quarvel';
import { type OnResult, type ResultCode, Social } from '../../social/Social';
import { CompensatePayments } from '../../store/CompensatePayments';
import type { MoneyProduct } from '../../store/MoneyProducts';
import type { OnAnswer } from '../../store/StorePayments';
import type { FacebookAgent } from './FacebookAgent';
import type { Html5 } from './Html5';

/** Facebook's error code for a payment dialog that the player has closed. */
const USER_CANCELED = 1383010;
const SUCCESS_STATUSES = ['completed', 'active'];

export class FacebookPayments extends CompensatePayments {
  protected override readonly basePath = 'fbpayments';
  protected override readonly checkTimeouts = [5, 5, 5, 5, 10, 10].map(String);
  protected override readonly validateTimeouts = [1, 1, 1, 1, 1, 3, 5, 5, 5, 10, 15, 30, 30, 30].map(String);

  protected override show(product: MoneyProduct, onAnswer: OnAnswer): void {
    const { key, type } = product;
    // Only the dialog knows the result of a subscription.
    if (!type) this.runCheckPayments(product, onAnswer);
    openPayDialog({ product: findPage(product), type }, (code, answer) => {
      this.dialog.end();
      // A dialog that says nothing may have been closed before or after the payment: the server knows.
      if (answer === undefined) return;
      const isPaid = code === Social.CODE_SUCCEED && SUCCESS_STATUSES.includes(String(Object(answer).status));
      if (!isPaid) {
        console.log(`Facebook: payment not completed (${key}, code ${code})`);
        onAnswer({ result: 'cancelled' });
        return;
      }
      if (!type) this.setPaymentChecked();
      onAnswer({ result: 'paid' });
    });
  }

  override cancelSubscription(subscription_id: string, onResult: (code: ResultCode) => void): void {
    openPayDialog({ action: 'cancel_subscription', subscription_id }, onResult);
  }

  override reactivateSubscription(subscription_id: string, onResult: (code: ResultCode) => void): void {
    openPayDialog({ action: 'reactivate_subscription', subscription_id }, onResult);
  }
}

function openPayDialog(request: Parameters<FacebookAgent['pay']>[0], onResult: OnResult): void {
  const { agent } = quarvel.social as Html5;
  if (!agent) throw new Error('Facebook: the SDK is missing');
  FullscreenControlButton.exitFullscreen(() =>
    agent.pay(request, (code, answer) => onResult(code === USER_CANCELED ? Social.CODE_CANCELLED : code, answer)),
  );
}

/** URL of the page from which Facebook reads the product's price and texts. */
function findPage({ id }: MoneyProduct): string {
  const { config, settings } = quarvel;
  const folder = config.debugMode ? '' : 'production/';
  return `${config.deployment}/res/fbproducts/${settings.language}/${folder}${id.facebook}`;
}
