import { cancelTimer } from '../../../framework/core/time/cancelTimer';
import { LongTimeout } from '../../../framework/core/time/LongTimeout';
import { calcTimeLeft, readStart } from '../../../framework/core/time/wallClock';
import type { Unit } from '../Unit';

/** The wait for a unit's next prize. It follows the wall clock, so the time the game was closed counts too. */
export class HarvestClock {
  /** When the last prize was taken; absent while the next one is ready. */
  since?: number;
  private timeout?: LongTimeout;

  constructor(
    private readonly unit: Unit,
    private readonly duration: number,
    private readonly onReady: () => void,
  ) {}

  /** Goes on with a stored wait. False: there is none, or it ended while the game was closed. */
  resume(since?: number): boolean {
    this.since = since && readStart(since);
    // A game that is still being loaded stores nothing.
    if (this.since !== since) setTimeout(() => this.unit.save());
    if (this.isRunning()) this.wait();
    else this.since = undefined;
    return this.since !== undefined;
  }

  start(): void {
    this.since = Date.now();
    this.wait();
  }

  /** The prize is ready. */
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
