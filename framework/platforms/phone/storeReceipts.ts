import { findSource } from '../../core/platform/sources';
import { type Reader, read } from '../../core/read';
import type { RestFailure } from '../../data/RestClient';
import { quarvel } from '../../quarvel';
import { askStoreServer, isRefusal } from '../../store/askStoreServer';
import type { MoneyProduct } from '../../store/MoneyProducts';

/** A purchase in the common form of both phone stores. */
export interface StorePurchase {
  /** The store's product id. */
  name: string;
  orderId?: string;
  /** Google's purchase token or Apple's receipt. */
  token: string;
  packageName: string;
  productId: string;
  price_amount_micros?: number;
  price_currency_code?: string;
}

const readFields = read.record(
  {
    name: read.text,
    orderId: read.text,
    packageName: read.text,
    productId: read.text,
    price_amount_micros: read.number(0),
    price_currency_code: read.text,
  },
  'name',
);
const readGoogleReceipt = read.record({
  purchaseToken: read.text,
  packageName: read.text,
  productId: read.text,
  orderId: read.text,
});

/** Google puts its ids into the receipt, Apple beside it. */
export const readPurchase: Reader<StorePurchase> = (value) => {
  const fields = readFields(value);
  if (!fields) return undefined;
  const { receipt } = value as { receipt?: unknown };
  const { purchaseToken: token = read.text(receipt) ?? '', ...ids } = readGoogleReceipt(receipt) ?? {};
  return { packageName: '', productId: fields.name, token, ...ids, ...fields };
};

/** Asks the server. Returns false for a definite refusal, and throws when there is no answer. */
export async function isReceiptValid(
  { token: receipt, productId, packageName }: StorePurchase,
  product?: MoneyProduct,
  isLate = false,
): Promise<boolean> {
  const { eventLogger, flags, user } = quarvel;
  const { store: platform } = findSource();
  if (flags.norest || !platform) return true;
  const amount = Math.round(product?.price ?? 1);
  const body = {
    userid: user.id,
    ...(isLate && { compensate: true as const }),
    receipt,
    productId,
    packageName,
    platform,
    ...(product?.type && { type: product.type }),
  };
  try {
    await askStoreServer('POST /purchasevalidator/validate/', { body });
    eventLogger.logEvent('purchase_validate_success', { amount });
    return true;
  } catch (failure) {
    eventLogger.logEvent('purchase_validate_failure', { amount });
    if (isRefusal(failure as RestFailure)) return false;
    throw failure;
  }
}
