import { cancelTimer } from '../../../framework/core/time/cancelTimer';
import { LongTimeout } from '../../../framework/core/time/LongTimeout';
import { calcTimeLeft, readStart } from '../../../framework/core/time/wallClock';
import type { Unit } from '../Unit';

/** The wait for a unit's next prize. It uses the wall clock, so it continues while the game is closed. */
export class HarvestClock {
  /** Time of the last harvest; undefined while a prize is ready. */
  since?: number;
  private timeout?: LongTimeout;

  constructor(
    private readonly unit: Unit,
    private readonly duration: number,
    private readonly onReady: () => void,
  ) {}

  /** Continues a saved wait. Returns false when there is none or it has ended. */
  resume(since?: number): boolean {
    this.since = since && readStart(since);
    // Units can't be saved while the game is loading.
    if (this.since !== since) setTimeout(() => this.unit.save());
    if (this.isRunning()) this.wait();
    else this.since = undefined;
    return this.since !== undefined;
  }

  start(): void {
    this.since = Date.now();
    this.wait();
  }

  /** Ends the wait: a prize is ready. */
  finish(): void {
    this.clear();
    this.since = undefined;
  }

  getTimeLeft(): number | undefined {
    return this.since === undefined ? undefined : calcTimeLeft(this.since, this.duration);
  }

  isRunning(): boolean {
    return (this.getTimeLeft() ?? 0) > 0;
  }

  clear(): void {
    cancelTimer(this.timeout);
  }

  private wait(): void {
    this.clear();
    this.timeout = new LongTimeout(this.onReady, this.getTimeLeft()!);
  }
}
