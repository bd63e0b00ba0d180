import { noop } from '../noop';
import { countDownManager } from './CountDownManager';

export interface CountDownOptions {
  onFinish?: () => void;
  /** Hears the time left, every second. */
  onTick?: (left: number) => void;
  /** Outlives the view that shows it. */
  permanent?: boolean;
  /** Stands still while the player doesn't see the game. */
  pauseOnGameHide?: boolean;
}

/** Counts down to a moment on the wall clock, second by second. All times are in milliseconds. */
export class CountDown {
  static readonly INTERVAL = 1000;

  onFinish: () => void;
  onTick: (left: number) => void;
  /** The view that shows the countdown listens here. */
  onSecond: (left: number) => void = noop;

  readonly permanent: boolean;
  readonly pauseOnGameHide: boolean;
  timeStart?: number;
  timeFinish?: number;
  timeStop?: number;
  timePause?: number;
  /** Our number with the ticker while we are registered. */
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

  /** Ends it for good: it never finishes. */
  remove(): void {
    if (this.listener !== undefined) countDownManager.removeListener(this.listener);
    this.listener = undefined;
    this.onFinish = noop;
    this.onSecond = noop;
  }

  /** Ends it for good and keeps the time left as it is now. */
  stop(): void {
    this.remove();
    this.timeStop = Date.now();
  }

  /** A countdown that is already due doesn't wait for the player to come back. */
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

  /** Starts anew, whether it still runs or not; it finishes with a tick, never at once. */
  resetTimeLeft(duration: number): void {
    countDownManager.followClock();
    this.resume();
    this.timeStart = Date.now();
    this.timeFinish = this.timeStart + duration;
    this.listener ??= countDownManager.addListener(this, CountDown.INTERVAL);
  }

  /** The clock was set by so much. */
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
      // A view that fails must not keep the time from running out.
      if (!left) this.finish();
    }
  }

  private finish(): void {
    if (this.listener !== undefined) countDownManager.removeListener(this.listener);
    this.listener = undefined;
    this.onFinish();
  }
}
