import { FrameList } from './FrameList';

export interface ScheduleOptions {
  /** Seconds between two calls; every frame by default. */
  interval?: number;
  /** Number of calls after the first one; endless by default. */
  repeat?: number;
  /** Seconds before the first call; one interval by default. */
  delay?: number;
}

export interface Scheduled {
  cancel(): void;
}

class Task implements Scheduled {
  private untilCall: number;
  private sinceCall = 0;

  constructor(
    private readonly call: (seconds: number) => void,
    private readonly interval: number,
    private callsLeft: number,
    delay: number,
  ) {
    this.untilCall = delay;
  }

  /** Calls at most once a frame. Calls that a slow frame has missed are dropped. */
  step(seconds: number): void {
    this.sinceCall += seconds;
    this.untilCall -= seconds;
    if (this.untilCall > 0) return;
    const elapsed = this.sinceCall;
    this.sinceCall = 0;
    this.untilCall = this.interval > 0 ? this.interval + (this.untilCall % this.interval) : 0;
    this.callsLeft--;
    if (this.callsLeft <= 0) this.cancel();
    this.call(elapsed);
  }

  cancel(): void {
    tasks.delete(this);
  }
}

const tasks = new FrameList<Task>((task, seconds) => task.step(seconds));

/** Timers that use frame time, which stops while the game is paused. */
export const scheduler = {
  /** Calls back with the seconds since the last call. */
  schedule(call: (seconds: number) => void, options: ScheduleOptions = {}): Scheduled {
    const { interval = 0, repeat = Number.POSITIVE_INFINITY, delay = interval } = options;
    const task = new Task(call, interval, repeat + 1, delay);
    tasks.add(task);
    return task;
  },
  step: (seconds: number): void => tasks.run(seconds),
};
