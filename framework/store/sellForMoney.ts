import { quarvel } from '../quarvel';
import type { MoneyProduct } from './MoneyProducts';
import type { PaymentAnswer } from './Payments';

/** Milliseconds after which the player may do something else, though his platform keeps silent. */
const PATIENCE = 4000;

/** The player pays with money, once his platform knows him. `onSuccess` runs when he has his goods. */
export function sellForMoney(product: MoneyProduct, onSuccess: () => void): void {
  const { config, social } = quarvel;
  if (config.isNative) pay(product, onSuccess);
  else social.checkConnection(() => pay(product, onSuccess));
}

function pay(product: MoneyProduct, onSuccess: () => void): void {
  const { payments, metha, bundleLoader } = quarvel;
  const { focus } = metha;
  const endWait = bundleLoader.addBlockWindow();
  setTimeout(endWait, PATIENCE);
  payments.open(product, (answer) => {
    endWait();
    if (answer.isPaid) payments.addClientCompensateProduct(product.key);
    const goOn = () => (answer.isPaid ? giveGoods(product.key, onSuccess) : explain(answer));
    // Meanwhile the player may have begun something else.
    if (metha.focus === focus) goOn();
    else metha.whenFreeFocus(goOn);
  });
}

/** Gives the player what his device remembers to be his. */
export function giveGoods(code: string, onSuccess: () => void): void {
  const { payments } = quarvel;
  payments.findProduct(code)?.compensate(() => payments.processClientCompensateProduct(code), onSuccess);
}

function explain({ error }: PaymentAnswer): void {
  const { metha, notification } = quarvel;
  notification.create('messages:Product.PurchaseCancelled');
  if (error) metha.display({ focus: 'ErrorWindow', action: metha.showWindow('ErrorWindow', error) });
}
