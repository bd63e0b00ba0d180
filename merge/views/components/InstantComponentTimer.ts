import { ComponentTimer, type TimedWorker } from './ComponentTimer';
import { createFastCountdown } from './createFastCountdown';

/** The timer of an instant worker's job, which runs down by hours within seconds. */
export class InstantComponentTimer extends ComponentTimer {
  constructor(worker: TimedWorker, options: { timeLeft: number; limit: number; duration: number }) {
    const { timeLeft, limit: amount, duration } = options;
    super(worker, createFastCountdown({ timeLeft, amount, duration }));
    this.runFastCountdownAnimation(duration);
  }
}
