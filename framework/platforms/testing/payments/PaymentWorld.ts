import { quarvel } from '../../../quarvel';
import { MoneyProducts, type StoreIds } from '../../../store/MoneyProducts';

export type Outcome = 'paid' | 'failed' | 'cancelled';

/** A payment, as the platform and the game server keep it. */
export interface Order {
  readonly id: string;
  /** Key of the product that was paid for. */
  readonly key: string;
  /** Id of the player who paid. */
  readonly player: string;
  /** When the payment was first reported to the game. */
  reportedAt?: number;
  /** The platform or the server knows that the player has the product. */
  isFinished?: boolean;
}

type Report = (outcome: Outcome, order?: Order) => void;

/** A payment dialog. The player may still pay in it after the page was closed. */
export class Dialog {
  order?: Order;
  /** The game has closed the dialog: the player can't pay in it any more. */
  isClosed = false;
  readonly openedAt = Date.now();
  private readonly page: number;
  private readonly player = quarvel.user.id;

  constructor(
    private readonly world: PaymentWorld,
    readonly key: string,
    private readonly report: Report,
  ) {
    this.page = world.page;
  }

  /** Charges the player. Does nothing the second time. */
  pay(): void {
    if (!this.isClosed) this.order ??= this.world.charge(this.key, this.player);
  }

  /** Reports the dialog's end to the page; SDKs may repeat it. A closed page gets no report. */
  answer(outcome: Outcome): void {
    if (this.page !== this.world.page && !this.world.isInApp) return;
    if (outcome === 'paid') markReported(this.order);
    this.report(outcome, this.order);
  }

  end(outcome: Outcome): void {
    if (outcome === 'paid') this.pay();
    this.answer(outcome);
  }
}

/** A request to the game server: the path without its prefix, and the body. */
export interface PaymentRequest {
  path: string;
  body?: unknown;
}

/**
 * All payments as the platform and the game server know them. They outlive the page.
 *
 *     payments.buy(rubies);
 *     world.dialogs.at(-1)!.end('paid');
 */
export class PaymentWorld {
  readonly orders: Order[] = [];
  /** Oldest first. */
  readonly dialogs: Dialog[] = [];
  /** Responses of the game server, by the first part of the path. The SDK sets them. */
  readonly answers: Record<string, (request: PaymentRequest) => unknown> = {};
  /** Number of the open page. */
  page = 0;
  /** The SDK throws instead of opening a dialog. */
  isBroken = false;

  /** @param isInApp True when the page runs inside an app, which can tell the next page how a dialog has ended. */
  constructor(readonly isInApp = false) {}

  openDialog(key: string, report: Report): Dialog {
    if (this.isBroken) throw new Error('SDK');
    const dialog = new Dialog(this, key, report);
    this.dialogs.push(dialog);
    return dialog;
  }

  /** The same for SDKs with promises. */
  askInDialog(key: string): Promise<Order> {
    return new Promise((resolve, reject) =>
      this.openDialog(key, (outcome, order) =>
        outcome === 'paid' && order ? resolve(order) : reject({ code: outcome }),
      ),
    );
  }

  charge(key: string, player: string): Order {
    const order = { id: `${key} ${this.orders.length + 1}`, key, player };
    this.orders.push(order);
    return order;
  }

  /** Payments whose delivery isn't confirmed, oldest first. */
  listOpen(player = quarvel.user.id): Order[] {
    return this.orders.filter((order) => order.player === player && !order.isFinished);
  }

  finish(id?: string): void {
    const order = this.orders.find((one) => one.id === id);
    if (order) order.isFinished = true;
  }
}

/** Notes that a payment was reported to the game. */
export function markReported(order?: Order): Order | undefined {
  if (order) order.reportedAt ??= Date.now();
  return order;
}

/** Finds the product that a platform was asked to sell. */
export function findSold(matches: (ids: StoreIds) => boolean): string {
  const key = Object.keys(MoneyProducts).find((one) => matches(MoneyProducts[one]!.id));
  if (!key) throw new Error('The platform does not sell this product');
  return key;
}
