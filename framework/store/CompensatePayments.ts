import { noop } from '../core/noop';
import { parseInterval } from '../core/time/parseInterval';
import { askStoreServer, askUntilOk } from './askStoreServer';
import { type MoneyProduct, MoneyProducts } from './MoneyProducts';
import { Purchase } from './Purchase';
import { type OnAnswer, StorePayments } from './StorePayments';

const CHECK_TIMEOUTS = [
  ...['1 second', '1 second', '3 seconds', '5 seconds', '5 seconds', '5 seconds', '10 seconds', '10 seconds'],
  ...['20 seconds', '20 seconds', '20 seconds', '20 seconds', '1 minute', '1 minute', '3 minutes', '5 minutes'],
  '5 minutes',
];
const VALIDATE_TIMEOUTS = [
  ...['5 seconds', '10 seconds', '15 seconds', '30 seconds', '30 seconds', '30 seconds'],
  ...['1 minute', '1 minute', '1 minute', '5 minutes', '5 minutes', '5 minutes'],
];

/** Time for the answer to the last check. */
const LAST_ANSWER = '10 seconds';

const wait = (interval: string) => new Promise((resolve) => setTimeout(resolve, parseInterval(interval)));

/**
 * Payments of platforms that report them to the game server. The server is asked whether a payment has arrived, since
 * the platform's dialog may say nothing; later it hears that the product was delivered.
 */
export abstract class CompensatePayments extends StorePayments {
  /** First segment of the server's paths. */
  protected abstract readonly basePath: 'okpayments' | 'fbpayments';
  /** 1 in the platform's mobile version. */
  protected readonly mobile: 0 | 1 = 0;
  protected readonly checkTimeouts: readonly string[] = CHECK_TIMEOUTS;
  protected readonly validateTimeouts: readonly string[] = VALIDATE_TIMEOUTS;

  /** Identifies the running checks; undefined while no payment is open. */
  private checks?: symbol;

  /** Asks the server again and again whether the open payment has arrived. A new payment replaces the last one. */
  protected async runCheckPayments({ type }: MoneyProduct, onAnswer: OnAnswer): Promise<void> {
    const { basePath, mobile } = this;
    const checks = Symbol('checks');
    this.checks = checks;
    const ask = () =>
      type === 'subscription'
        ? askStoreServer(`GET /${basePath}/checksubscription/player`)
        : askStoreServer(`GET /${basePath}/check/${mobile}/player`);
    const onChecked = (answer: unknown) => {
      if (answer !== 'ok' || this.checks !== checks) return;
      this.stopCheckPayments();
      onAnswer({ result: 'paid' });
    };
    for (const timeout of this.checkTimeouts) {
      await wait(timeout);
      if (this.checks !== checks) return;
      ask().then(onChecked, noop);
    }
    await wait(LAST_ANSWER);
    if (this.checks === checks) this.stopCheckPayments();
  }

  protected stopCheckPayments(): void {
    this.checks = undefined;
  }

  protected override validate({ isLate }: Purchase): Promise<boolean> {
    const { basePath, mobile, validateTimeouts } = this;
    const ask = () =>
      isLate
        ? askStoreServer(`GET /${basePath}/compensatevalidate/player`)
        : askStoreServer(`GET /${basePath}/validate/${mobile}/player`);
    return askUntilOk(ask, validateTimeouts);
  }

  /** The server names one purchase at a time. An open payment could be among them: it brings its own answer. */
  protected override findUnfinished = async (): Promise<Purchase[] | undefined> => {
    if (this.checks) return undefined;
    const code = await askStoreServer(`GET /${this.basePath}/compensate/player`);
    return !code || code === 'none' || code === 'ok' ? [] : [new Purchase(findKey(String(code)))];
  };
}

/** Facebook knows products by the names of their pages. */
const findKey = (code: string): string =>
  Object.keys(MoneyProducts).find((key) => MoneyProducts[key]!.id.facebook === code) ?? code;
