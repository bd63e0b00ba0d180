/** A request to the game server: what it takes, and the answer that the shop acts on. */
interface Request<Answer, Body = undefined> {
  body: Body;
  answer: Answer;
}

/** Every other answer, and none at all, means that nothing is known of the payment. */
type Confirmed = 'ok';

/** These platforms tell the server themselves who has paid, and the game asks it. */
type ToldServer = 'okpayments' | 'fbpayments';
/** 1 in the platform's app for phones. */
type Mobile = 0 | 1;

/** Whether a payment has arrived, and whether the server has noted that the player has what he paid for. */
type PaymentChecks = Record<
  | `GET /${ToldServer}/${'check' | 'validate'}/${Mobile}/player`
  | `GET /${ToldServer}/${'checksubscription' | 'compensatevalidate'}/player`,
  Request<Confirmed>
>;
/** One product that was paid for and never given, by its key, or "none". */
type MissingGoods = Record<`GET /${ToldServer}/compensate/player`, Request<string>>;

/** How the receipt of a phone's shop is told. */
type Receipt = { receipt: string; productId: string; packageName: string; platform: 'apple' | 'google' };

/**
 * What the game server does for the shops of the platforms, by method and path; `player` stands for his id. Ids and
 * other values in an address are encoded, and none of this is ever written to a log: it is as good as money.
 */
export interface StoreServer extends PaymentChecks, MissingGoods {
  'POST /instantpayments/validate/': Request<Confirmed, { signedRequest: string; userId: string }>;
  /** Only keeps account: once when the player has paid, and once when the platform knows that he has the goods. */
  'POST /instantpayments/addpayment/': Request<unknown, InstantPayment>;

  'POST /vkpayments/check/': Request<Confirmed, { orderId: string }>;
  'POST /vkpayments/mobile/': Request<Confirmed, { userId: string }>;

  'GET /mmrupayments/check/player': Request<Confirmed>;
  /** The purchase is over. */
  'GET /mmrupayments/close/player': Request<unknown>;

  /** Opens a transaction for what the query names. */
  'GET /spmbgapayments?': Request<{ transactionId: string; orderId: string }>;
  /** Tells how it went; the answer names a transaction that is settled. */
  'POST /spmbgapayments/old?': Request<{ transactionId?: string }, object>;

  /** Both take the platform's signature under the purchase. */
  'POST /yandexpayments/addPayment/': Request<Confirmed, string>;
  'POST /yandexpayments/addCompensated/': Request<Confirmed, string>;

  /** Any answer says that the receipt is good, a failure that it isn't. */
  'POST /purchasevalidator/validate/': Request<
    unknown,
    Receipt & { userid: string; compensate?: true; type?: 'subscription' }
  >;

  /** The answer has an id for as long as the subscription runs. */
  'POST /subscriptions/get/player': Request<
    { id?: string },
    { source: string; tokens: Record<string, string>; id?: string }
  >;
}

interface InstantPayment {
  userId: string;
  /** As the platform's kit tells it. */
  purchase: object;
  productCode: string;
  /** In US dollars, and as the player has read it. */
  price?: number;
  textPrice?: string;
  status: '' | 'consumed' | 'consume_error';
  error?: unknown;
}
