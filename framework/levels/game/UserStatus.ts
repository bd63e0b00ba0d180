import { EventEmitter } from '../../core/EventEmitter';
import { cancelTimer } from '../../core/time/cancelTimer';
import { LongTimeout } from '../../core/time/LongTimeout';
import { parseInterval } from '../../core/time/parseInterval';

const PERIODS = {
  inactive_very_short: '10 seconds',
  inactive_short: '20 seconds',
  inactive_long: '60 seconds',
};

/** Emits events while the player is idle, for hints. Each repeats until the next touch. */
export class UserStatus extends EventEmitter {
  private readonly timeouts: { event: string; period: number; timer?: LongTimeout }[];

  /** Preview scenes don't watch for idleness. */
  constructor(isPreview = false) {
    super();
    this.timeouts = isPreview
      ? []
      : Object.entries(PERIODS).map(([event, period]) => ({ event, period: parseInterval(period) }));
    this.restart();
  }

  reportUserAction(): void {
    this.trigger('active');
    this.restart();
  }

  clear(): void {
    for (const timeout of this.timeouts) cancelTimer(timeout.timer);
  }

  private restart(): void {
    this.clear();
    for (const timeout of this.timeouts) this.watch(timeout);
  }

  private watch(timeout: (typeof this.timeouts)[number]): void {
    timeout.timer = new LongTimeout(() => {
      this.watch(timeout);
      this.trigger(timeout.event);
    }, timeout.period);
  }
}
