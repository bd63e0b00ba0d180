import { noop } from '../../core/noop';
import type { CountDown } from '../../core/time/CountDown';
import type { ForceConfig } from '../../flow/forces/ForceConfig';

/** A time limit within a level. The running game owns it, and a counter at the top of the screen shows it. */
export class GameCountDown {
  /** Set by the counter. `showForce` points at it with a hint, and `end` removes it before the end of the level. */
  showForce: (force: ForceConfig) => boolean = () => false;
  end: () => void = noop;

  /** @param countDown It must be `permanent`, because the counters are recreated after a resize. */
  constructor(readonly countDown: CountDown) {}
}
