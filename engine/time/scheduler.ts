import { FrameList } from './FrameList';

export interface ScheduleOptions {
  /** Seconds between two calls; every frame without it. */
  interval?: number;
  /** How often it is called again after the first time; for ever without it. */
  repeat?: number;
  /** Seconds before the first call; one interval without it. */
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

  /** At most one call a frame: what a slow frame missed is not made up for. */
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

/** Calls functions by the clock of the frames: it stands still while the game is paused. */
export const scheduler = {
  /** The function hears how many seconds have passed since its last call. */
  schedule(call: (seconds: number) => void, options: ScheduleOptions = {}): Scheduled {
    const { interval = 0, repeat = Number.POSITIVE_INFINITY, delay = interval } = options;
    const task = new Task(call, interval, repeat + 1, delay);
    tasks.add(task);
    return task;
  },
  step: (seconds: number): void => tasks.run(seconds),
};
