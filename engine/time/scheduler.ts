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
  private left: number;
  private waited = 0;
  private wait: number;

  constructor(
    private readonly call: (seconds: number) => void,
    private readonly interval: number,
    repeat: number,
    delay: number,
  ) {
    this.left = repeat + 1;
    this.wait = delay;
  }

  /** At most one call a frame: what a slow frame missed is not made up for. */
  step(seconds: number): void {
    this.waited += seconds;
    if (this.waited < this.wait) return;
    const elapsed = this.waited;
    this.waited = this.interval > 0 ? (this.waited - this.wait) % this.interval : 0;
    this.wait = this.interval;
    this.left--;
    if (this.left <= 0) this.cancel();
    this.call(elapsed);
  }

  cancel(): void {
    tasks.delete(this);
  }
}

const tasks = new FrameList<Task>((task, seconds) => task.step(seconds));

/** Calls functions by the clock of the frames: it stands still while the game is paused. */
export const scheduler = {
  schedule(call: (seconds: number) => void, options: ScheduleOptions = {}): Scheduled {
    const { interval = 0, repeat = Number.POSITIVE_INFINITY, delay = interval } = options;
    const task = new Task(call, interval, repeat, delay);
    tasks.add(task);
    return task;
  },
  step: (seconds: number): void => tasks.run(seconds),
};
