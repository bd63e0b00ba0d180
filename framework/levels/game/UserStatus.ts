import { EventEmitter } from '../../core/EventEmitter';
import { cancelTimer } from '../../core/time/cancelTimer';
import { LongTimeout } from '../../core/time/LongTimeout';
import { parseInterval } from '../../core/time/parseInterval';

const PERIODS = {
  inactive_very_short: '10 seconds',
  inactive_short: '20 seconds',
  inactive_long: '60 seconds',
};

type IdleEvent = keyof typeof PERIODS;
const idleEvents = Object.keys(PERIODS) as IdleEvent[];

/** Emits events while the player is idle, for hints. Each repeats until the next touch. */
export class UserStatus extends EventEmitter<Record<IdleEvent | 'active', []>> {
  private readonly timeouts: { event: IdleEvent; period: number; timer?: LongTimeout }[];

  /** Preview scenes don't watch for idleness. */
  constructor(isPreview = false) {
    super();
    this.timeouts = isPreview ? [] : idleEvents.map((event) => ({ event, period: parseInterval(PERIODS[event]) }));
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
