import { noop } from '../noop';
import { countDownManager } from './CountDownManager';

export interface CountDownOptions {
  onFinish?: () => void;
  /** Called every second with the time left. */
  onTick?: (left: number) => void;
  /** True when the countdown continues after its view was removed. */
  permanent?: boolean;
  /** True when the countdown pauses while the page is hidden. */
  pauseOnGameHide?: boolean;
}

/** Counts down to a moment of the wall clock and ticks every second. All times are in milliseconds. */
export class CountDown {
  static readonly INTERVAL = 1000;

  onFinish: () => void;
  onTick: (left: number) => void;
  /** Slot for the view that shows the countdown. */
  onSecond: (left: number) => void = noop;

  readonly permanent: boolean;
  readonly pauseOnGameHide: boolean;
  timeStart?: number;
  timeFinish?: number;
  timeStop?: number;
  timePause?: number;
  /** Id in the `countDownManager`; undefined while the countdown isn't running. */
  private listener?: number;

  constructor(duration: number, options: CountDownOptions = {}) {
    this.onFinish = options.onFinish ?? noop;
    this.onTick = options.onTick ?? noop;
    this.permanent = options.permanent ?? false;
    this.pauseOnGameHide = options.pauseOnGameHide ?? false;
    if (duration > 0) this.resetTimeLeft(duration);
    else this.onFinish();
    if (countDownManager.isPaused) this.pause();
  }

  /** Ends the countdown without calling `onFinish`. */
  remove(): void {
    if (this.listener !== undefined) countDownManager.removeListener(this.listener);
    this.listener = undefined;
    this.onFinish = noop;
    this.onSecond = noop;
  }

  /** Like `remove`, and `getTimeLeft` keeps returning the current value. */
  stop(): void {
    this.remove();
    this.timeStop = Date.now();
  }

  /** Has no effect when the time is already over: the countdown finishes even while the page is hidden. */
  pause(): void {
    if (!this.pauseOnGameHide || this.isPaused() || this.listener === undefined) return;
    const now = Date.now();
    if (this.timeFinish! <= now) return;
    this.timePause = now;
    countDownManager.pause(this.listener);
  }

  resume(): void {
    if (this.timePause === undefined) return;
    this.timeFinish! += Date.now() - this.timePause;
    this.timePause = undefined;
    if (this.listener !== undefined) countDownManager.resume(this.listener);
  }

  isPaused(): boolean {
    return this.timePause !== undefined;
  }

  isRunning(): boolean {
    return this.listener !== undefined;
  }

  getTimeLeft(): number {
    if (this.timeFinish === undefined) return 0;
    return Math.max(0, this.timeFinish - (this.timeStop ?? Date.now()));
  }

  /**
   * Starts the countdown again with a new duration, whether it is running or not. It finishes at a tick, never during
   * this call.
   */
  resetTimeLeft(duration: number): void {
    countDownManager.followClock();
    this.resume();
    this.timeStart = Date.now();
    this.timeFinish = this.timeStart + duration;
    this.listener ??= countDownManager.addListener(this, CountDown.INTERVAL);
  }

  /** Moves all stored times after the device's clock was changed by this many milliseconds. */
  shift(milliseconds: number): void {
    this.timeStart! += milliseconds;
    this.timeFinish! += milliseconds;
    if (this.timePause !== undefined) this.timePause += milliseconds;
  }

  nextSecond(now: number): void {
    const left = Math.max(0, this.timeFinish! - now);
    try {
      this.onTick(left);
      this.onSecond(left);
    } finally {
      // The countdown must finish even when the view throws.
      if (!left) this.finish();
    }
  }

  private finish(): void {
    if (this.listener !== undefined) countDownManager.removeListener(this.listener);
    this.listener = undefined;
    this.onFinish();
  }
}
