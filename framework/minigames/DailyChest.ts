import { noop } from '../core/noop';
import { read } from '../core/read';
import { CountDown } from '../core/time/CountDown';
import { parseInterval } from '../core/time/parseInterval';
import { DataLoaderTypes } from '../data/DataLoaderTypes';
import { quarvel } from '../quarvel';
import { Chest, type ChestOptions } from './Chest';

interface DailyChestOptions extends Partial<ChestOptions> {
  /** Milliseconds from taking the gift to the next one. */
  interval?: number;
}

const readRecord = read.record({ nextTime: read.time });

/** A chest that unlocks by itself after a fixed interval. New players wait for the first gift, too. */
export class DailyChest extends Chest {
  static readonly TIMEOUT: string = '3 hours';
  static readonly TIMEOUT_DEBUG: string = '10 minutes';

  /** Called whenever the wait for the next gift begins, or its end has changed. */
  onUnlockingStarted: () => void = noop;
  /** Time until the chest unlocks. Permanent, because views are recreated while it runs. */
  readonly countdown = new CountDown(0, { permanent: true });
  protected readonly interval: number;
  /** Epoch milliseconds from which the gift can be taken. */
  protected when = Date.now();

  constructor({ interval, storage = DataLoaderTypes.DAILY_CHEST, ...options }: DailyChestOptions = {}) {
    super({ storage, ...options });
    const { TIMEOUT, TIMEOUT_DEBUG } = DailyChest;
    this.interval = interval ?? parseInterval(quarvel.config.debugMode ? TIMEOUT_DEBUG : TIMEOUT);
    this.countdown.onFinish = () => this.unlock();
  }

  /** Returns the milliseconds until the next gift. */
  getTimeLeft(): number {
    return Math.max(0, this.when - Date.now());
  }

  override isLocked(): boolean {
    return this.getTimeLeft() > 0;
  }

  override open(): void {
    this.startUnlockFromScratch();
    this.changeLockedListener();
  }

  startUnlockFromScratch(): void {
    this.setWhenUnlock(Date.now() + this.interval);
  }

  /** Limits the wait to one interval, in case the clock was wrong when it began. */
  setWhenUnlock(time = Date.now(), options?: { fromServer: boolean }): void {
    this.when = Math.min(time, Date.now() + this.interval);
    this.save(options);
    this.resetUnlockCountdown();
  }

  protected resetUnlockCountdown(): void {
    const { countdown } = this;
    // A running countdown finishes at its next tick.
    if (this.isLocked() || countdown.isRunning()) countdown.resetTimeLeft(this.getTimeLeft());
    else this.unlock();
    this.onUnlockingStarted();
  }

  protected override initializeForNewUser(): void {
    this.startUnlockFromScratch();
  }

  protected override fromJSON(stored: unknown): void {
    this.setWhenUnlock(readRecord(stored)?.nextTime);
  }

  protected override toJSON(): { nextTime: number } {
    return { nextTime: this.when };
  }
}
