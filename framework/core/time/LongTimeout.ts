import { CountDown, type CountDownOptions } from './CountDown';

/** A timeout of any length. Above one second it uses the shared ticker of the countdowns. */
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
