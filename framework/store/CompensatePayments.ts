import { noop } from '../core/noop';
import { ONE_HOUR } from '../core/time/durations';
import { parseInterval } from '../core/time/parseInterval';
import { hasPaused } from '../core/time/wallClock';
import { quarvel } from '../quarvel';
import { askStoreServer, askUntilOk, isConfirmed } from './askStoreServer';
import { type MoneyProduct, searchProductId } from './MoneyProducts';
import { Purchase } from './Purchase';
import { SingleDialog } from './SingleDialog';
import { type OnAnswer, StorePayments } from './StorePayments';

/** Seconds between the questions whether an open payment has arrived, and between those for its confirmation. */
const CHECK_TIMEOUTS = [1, 1, 3, 5, 5, 5, 10, 10, 20, 20, 20, 20, 60, 60, 180, 300, 300].map(String);
const VALIDATE_TIMEOUTS = [5, 10, 15, 30, 30, 30, 60, 60, 60, 300, 300, 300].map(String);

/** Time for the answer to the last check. */
const LAST_ANSWER = '10 seconds';

/** The player waits so long for the confirmation of the last payment. */
const PATIENCE_SECONDS = 10;
/** A payment that the server hasn't confirmed by then no longer keeps the player from buying the product. */
const CONFIRMATION_MS = ONE_HOUR;

const wait = (interval: string) => new Promise((resolve) => setTimeout(resolve, parseInterval(interval)));

/**
 * Payments of platforms that report them to the game server. The server is asked whether a payment has arrived, since
 * the platform's dialog may say nothing; later it hears that the product was delivered.
 *
 * The server names the product of a payment, not its order. Nobody could tell two payments for the same product apart,
 * so a product is only sold again after its last payment was confirmed.
 */
export abstract class CompensatePayments extends StorePayments {
  /** First segment of the server's paths. */
  protected abstract readonly basePath: 'okpayments' | 'fbpayments';
  /** 1 in the platform's mobile version. */
  protected readonly mobile: 0 | 1 = 0;
  protected readonly checkTimeouts: readonly string[] = CHECK_TIMEOUTS;
  protected readonly validateTimeouts: readonly string[] = VALIDATE_TIMEOUTS;

  protected readonly dialog = new SingleDialog();
  /** The running checks; undefined while no payment is open. */
  private checks?: { hasArrived: boolean };

  protected override async open(product: MoneyProduct, onAnswer: OnAnswer): Promise<void> {
    const { metha, synchronizer } = quarvel;
    const { focus } = metha;
    const show = () => this.show(product, onAnswer);
    const start = async () => {
      await this.settle(product.key);
      const { incoming } = synchronizer;
      if (!incoming?.needShowReloadWindow()) {
        show();
        return;
      }
      this.dialog.answer({ result: 'cancelled' });
      // The newer progress would wait until the player closes the shop. Another flow may have begun since the tap.
      if (metha.focus === focus) incoming.showReloadWindow();
    };
    // The server doesn't list subscriptions, and their dialogs may end without an answer.
    if (product.type === 'subscription') show();
    else await this.dialog.open(start, onAnswer);
  }

  /** Opens the platform's dialog. */
  protected abstract show(product: MoneyProduct, onAnswer: OnAnswer): void;

  /**
   * Waits until no earlier payment can be mistaken for the new one, or until newer progress has to replace this one.
   * Rejects when that takes too long.
   */
  private async settle(key: string): Promise<void> {
    const { book } = this;
    const { flags, synchronizer } = quarvel;
    if (flags.norest) return;
    for (let second = 0; second < PATIENCE_SECONDS; second++) {
      if (synchronizer.incoming?.needShowReloadWindow()) return;
      this.stopCheckPayments();
      const listed = await this.findMissing();
      // Until then, another device may have delivered payments that this one doesn't know.
      const { synced } = synchronizer;
      const isDelivered = !listed || book.findDelivery({ code: listed }) !== undefined;
      const isConfirmed = hasPaused(book.findDelivery({ code: key })?.time, CONFIRMATION_MS);
      if (synced && isDelivered && isConfirmed) return;
      synchronizer.sendPending();
      await this.compensate();
      if (synced && !isDelivered) {
        this.deliverFirst();
        throw new Error('An earlier payment comes first');
      }
      await wait('1 second');
    }
    throw new Error('The last payment for this product is not confirmed');
  }

  /** Asks the server again and again whether the open payment has arrived. A new payment replaces the last one. */
  protected async runCheckPayments({ key, type }: MoneyProduct, onAnswer: OnAnswer): Promise<void> {
    const checks = { hasArrived: false };
    this.checks = checks;
    const onChecked = async (answer: unknown) => {
      if (answer !== 'ok' || this.checks !== checks) return;
      checks.hasArrived = true;
      if (type === 'subscription') onAnswer({ result: 'paid' });
      // The payment may be an older one, for another product: only the search names it.
      else await this.compensate();
      if (this.checks === checks && !this.isAwaited(key)) this.stopCheckPayments();
    };
    for (const timeout of this.checkTimeouts) {
      await wait(timeout);
      if (this.checks !== checks) return;
      this.check(type).then(onChecked, noop);
    }
    await wait(LAST_ANSWER);
    if (this.checks === checks) this.stopCheckPayments();
  }

  protected stopCheckPayments(): void {
    this.checks = undefined;
  }

  /** Call it after the dialog's own success. The server won't report this payment for the next dialog. */
  protected setPaymentChecked(): void {
    this.stopCheckPayments();
    askUntilOk(() => this.check(), this.validateTimeouts).catch(noop);
  }

  private check(type?: MoneyProduct['type']): Promise<unknown> {
    const { basePath, mobile } = this;
    return type === 'subscription'
      ? askStoreServer(`GET /${basePath}/checksubscription/player`)
      : askStoreServer(`GET /${basePath}/check/${mobile}/player`);
  }

  protected override async validate(purchase: Purchase): Promise<boolean> {
    const { debugTools } = globalThis as { debugTools?: { compensateCheck: boolean } };
    if (debugTools?.compensateCheck) throw new Error('compensateCheck is on');
    // Without a server, the platform's result is enough.
    if (quarvel.flags.norest) return true;
    for (const pause of this.validateTimeouts) {
      const isValid = await this.tryToValidate(purchase).catch(noop);
      if (isValid !== undefined) return isValid;
      await wait(pause);
    }
    throw new Error('The server has not confirmed the payment');
  }

  /** Returns undefined while the server has to confirm another purchase first. */
  private async tryToValidate(purchase: Purchase): Promise<boolean | undefined> {
    const listed = await this.findMissing();
    return listed && listed !== purchase.code ? undefined : isConfirmed(() => this.sendValidation(purchase));
  }

  /** The request doesn't name a purchase: the server confirms the one that it lists first. */
  private sendValidation({ isLate }: Purchase): Promise<unknown> {
    const { basePath, mobile } = this;
    return isLate
      ? askStoreServer(`GET /${basePath}/compensatevalidate/player`)
      : askStoreServer(`GET /${basePath}/validate/${mobile}/player`);
  }

  protected override findUnfinished = async (): Promise<Purchase[] | undefined> => {
    // The checks say when a search makes sense.
    if (this.checks?.hasArrived === false) return undefined;
    const key = await this.findMissing();
    return key ? [new Purchase(key)] : [];
  };

  /** Returns the product of the first purchase that was paid and not confirmed. The server names one at a time. */
  private async findMissing(): Promise<string | undefined> {
    const code = await askStoreServer(`GET /${this.basePath}/compensate/player`);
    return !code || code === 'none' || code === 'ok' ? undefined : searchProductId(String(code));
  }
}
