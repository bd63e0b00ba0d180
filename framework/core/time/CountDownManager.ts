import { runGuarded } from '../errors/runGuarded';
import { appVisibility } from '../platform/appVisibility';
import type { CountDown } from './CountDown';

/** The one interval timer that drives all countdowns. */
class CountDownManager {
  private readonly listeners = new Map<number, CountDown>();
  private readonly pausedListeners = new Map<number, CountDown>();
  private uid = 0;
  private interval?: ReturnType<typeof setInterval>;
  /** The time at the previous tick. */
  private latest = Number.NEGATIVE_INFINITY;
  isPaused = false;

  addListener(countDown: CountDown, period: number): number {
    this.start(period);
    this.followClock();
    this.listeners.set(this.uid, countDown);
    return this.uid++;
  }

  removeListener(id: number): void {
    this.listeners.delete(id);
    this.pausedListeners.delete(id);
  }

  pause(id: number): void {
    this.move(id, this.listeners, this.pausedListeners);
  }

  resume(id: number): void {
    this.move(id, this.pausedListeners, this.listeners);
  }

  /** An error in one countdown is reported and doesn't stop the others. */
  onTick(): void {
    const now = this.followClock();
    for (const [id, countDown] of this.inOrder(this.listeners)) {
      if (this.listeners.has(id)) runGuarded('Countdown failed', () => countDown.nextSecond(now));
    }
  }

  /** When the device's clock is set back, moves all countdowns by the same amount: their time left stays the same. */
  followClock(): number {
    const now = Date.now();
    if (now < this.latest)
      for (const countDown of [...this.listeners.values(), ...this.pausedListeners.values()])
        countDown.shift(now - this.latest);
    this.latest = now;
    return now;
  }

  private start(period: number): void {
    if (this.interval !== undefined) return;
    this.interval = setInterval(() => this.onTick(), period);
    appVisibility.on('hide', () => {
      this.isPaused = true;
      for (const [, countDown] of this.inOrder(this.listeners)) countDown.pause();
    });
    appVisibility.on('show', () => {
      this.isPaused = false;
      for (const [, countDown] of this.inOrder(this.pausedListeners)) countDown.resume();
    });
  }

  private move(id: number, from: Map<number, CountDown>, to: Map<number, CountDown>): void {
    const countDown = from.get(id);
    if (!countDown) return;
    from.delete(id);
    to.set(id, countDown);
  }

  /** Returns a copy in the order of creation, also for countdowns that were paused meanwhile. */
  private inOrder(countDowns: Map<number, CountDown>): [number, CountDown][] {
    return [...countDowns].sort(([a], [b]) => a - b);
  }
}

export const countDownManager = new CountDownManager();
