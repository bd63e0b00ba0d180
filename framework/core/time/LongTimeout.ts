import { CountDown, type CountDownOptions } from './CountDown';

/** Calls back after any time. Waits longer than a second share the ticker of the countdowns. */
export class LongTimeout extends CountDown {
  static readonly THRESHOLD = CountDown.INTERVAL;

  private timeout?: ReturnType<typeof setTimeout>;

  constructor(callback: () => void, delay: number, options: CountDownOptions = {}) {
    const isLong = delay > LongTimeout.THRESHOLD;
    super(isLong ? delay : 0, isLong ? { ...options, onFinish: callback } : {});
    if (!isLong) this.timeout = setTimeout(callback, delay);
  }

  override remove(): void {
    clearTimeout(this.timeout);
    super.remove();
  }
}
