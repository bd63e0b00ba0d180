/** A request to the game server: its body, and the answer that the client acts on. */
interface Request<Answer, Body = undefined> {
  body: Body;
  answer: Answer;
}

/** Any other answer, or none, means that the payment isn't confirmed yet. */
type Confirmed = 'ok';

/** Platforms that report payments to the server themselves; the client asks the server. */
type ToldServer = 'okpayments' | 'fbpayments';
/** 1 in the platform's mobile version. */
type Mobile = 0 | 1;

/** `check`: the payment has arrived. `validate`: the server has recorded the delivery. */
type PaymentChecks = Record<
  | `GET /${ToldServer}/${'check' | 'validate'}/${Mobile}/player`
  | `GET /${ToldServer}/${'checksubscription' | 'compensatevalidate'}/player`,
  Request<Confirmed>
>;
/** Answers the key of one paid and undelivered product, or "none". */
type MissingGoods = Record<`GET /${ToldServer}/compensate/player`, Request<string>>;

/** Purchase receipt of a phone store. */
type Receipt = { receipt: string; productId: string; packageName: string; platform: 'apple' | 'google' };

/**
 * Payment requests of the game server, by method and path; `player` stands for the player's id. Encode ids and other
 * values in an address. Never log these requests: receipts and tokens can be redeemed.
 */
export interface StoreServer extends PaymentChecks, MissingGoods {
  'POST /instantpayments/validate/': Request<Confirmed, { signedRequest: string; userId: string }>;
  /** Bookkeeping only: sent after the payment, and again after the platform has consumed the purchase. */
  'POST /instantpayments/addpayment/': Request<unknown, InstantPayment>;

  'POST /vkpayments/check/': Request<Confirmed, { orderId: string }>;
  'POST /vkpayments/mobile/': Request<Confirmed, { userId: string }>;

  'GET /mmrupayments/check/player': Request<Confirmed>;
  /** Closes the purchase. */
  'GET /mmrupayments/close/player': Request<unknown>;

  /** Opens a transaction for the product in the query. */
  'GET /spmbgapayments?': Request<{ transactionId: string; orderId: string }>;
  /** Reports the transaction's outcome; the answer contains the id of a settled transaction. */
  'POST /spmbgapayments/old?': Request<{ transactionId?: string }, object>;

  /** Both take the platform's signed purchase record. */
  'POST /yandexpayments/addPayment/': Request<Confirmed, string>;
  'POST /yandexpayments/addCompensated/': Request<Confirmed, string>;

  /** Any successful answer confirms the receipt. */
  'POST /purchasevalidator/validate/': Request<
    unknown,
    Receipt & { userid: string; compensate?: true; type?: 'subscription' }
  >;

  /** The answer has an id while the subscription is active. */
  'POST /subscriptions/get/player': Request<
    { id?: string },
    { source: string; tokens: Record<string, object>; id?: string }
  >;
}

interface InstantPayment {
  userId: string;
  /** Purchase record of the platform's SDK. */
  purchase: object;
  productCode: string;
  /** US dollars. */
  price?: number;
  /** Price text shown to the player. */
  textPrice?: string;
  status: '' | 'consumed' | 'consume_error';
  error?: unknown;
}
