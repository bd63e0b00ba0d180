import { read } from '../../core/read';
import { ONE_DAY } from '../../core/time/durations';
import { hasPaused } from '../../core/time/wallClock';
import { DataLoader } from '../../data/DataLoader';
import type { Mission } from '../Mission';
import type { MissionLogic } from '../MissionLogic';

const readDetails = read.record({ payments: read.whole(0), begun: read.time });

/**
 * Remembers the payments that were begun in a sale's window, in the mission's details. An ended sale stays until they
 * are answered, so that their purchases still count. Some platforms never answer a payment that the player gave up.
 */
export abstract class Sale implements MissionLogic {
  private static readonly LONGEST_PAYMENT_MS = ONE_DAY;

  constructor(protected readonly mission: Mission) {}

  /** Call it before the payment dialog opens: the platform may answer after a restart. */
  beginPayment(): void {
    this.change({ payments: this.countPayments() + 1, begun: Date.now() });
    DataLoader.processSaveQueue();
  }

  /** Call it when the payment was refused or its product delivered. Returns false when none was begun. */
  endPayment(): boolean {
    const payments = this.countPayments();
    if (payments > 0) this.change({ payments: payments - 1 });
    return payments > 0;
  }

  isWaiting(): boolean {
    return this.countPayments() > 0;
  }

  /** Sets the details directly, because `update` ignores them once the sale has ended. */
  protected change(details: object): void {
    this.mission.details = { ...this.mission.details, ...details };
    this.mission.update(0);
  }

  private countPayments(): number {
    const { payments = 0, begun } = readDetails(this.mission.details) ?? {};
    return hasPaused(begun, Sale.LONGEST_PAYMENT_MS) ? 0 : payments;
  }
}
