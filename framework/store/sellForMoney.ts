import { quarvel } from '../quarvel';
import type { MoneyProduct } from './MoneyProducts';
import type { PaymentAnswer } from './Payments';

/** The wait window closes after this time, even without an answer of the platform. */
const WAIT_WINDOW_MS = 4000;

/** Runs a purchase: login on web platforms, payment, reward. `onSuccess` runs when the reward window has closed. */
export function sellForMoney(product: MoneyProduct, onSuccess: () => void): void {
  const { config, social } = quarvel;
  if (config.isNative) pay(product, onSuccess);
  else social.checkConnection(() => pay(product, onSuccess));
}

function pay(product: MoneyProduct, onSuccess: () => void): void {
  const { payments, metha, bundleLoader } = quarvel;
  const { focus } = metha;
  const endWait = bundleLoader.addBlockWindow();
  setTimeout(endWait, WAIT_WINDOW_MS);
  payments.open(product, (answer) => {
    endWait();
    if (answer.isPaid) payments.addClientCompensateProduct(product.key);
    const goOn = () => (answer.isPaid ? giveGoods(product.key, onSuccess) : explain(answer));
    // The answer can arrive minutes later, while another feature holds the focus.
    if (metha.focus === focus) goOn();
    else metha.whenFreeFocus(goOn);
  });
}

/** Delivers a product of the undelivered list. */
export function giveGoods(code: string, onSuccess: () => void): void {
  const { payments } = quarvel;
  payments.findProduct(code)?.compensate(() => payments.processClientCompensateProduct(code), onSuccess);
}

function explain({ error }: PaymentAnswer): void {
  const { metha, notification } = quarvel;
  notification.create('messages:Product.PurchaseCancelled');
  if (error) metha.display({ focus: 'ErrorWindow', action: metha.showWindow('ErrorWindow', error) });
}
