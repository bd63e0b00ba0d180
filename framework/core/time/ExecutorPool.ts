import { throwAsync } from '../errors/throwAsync';
import { NO_ACTION } from '../NO_ACTION';
import { EventsQueue } from './EventsQueue';
import { parseInterval } from './parseInterval';

/** A task returns `NO_ACTION` when it had nothing to do. */
type Task = () => unknown;

export interface ExecutorOptions {
  /** Number of tasks that may start within `interval`. Those without an action don't count. */
  amount?: number;
  interval?: string;
  /** Shortest time in the queue for tasks that couldn't start at once. */
  delay?: string;
}

/** A task that starts within this time doesn't count as delayed. */
const AT_ONCE_MS = 100;

/** Runs queued tasks in their order, at a limited rate. */
export class ExecutorPool {
  private readonly amount: number;
  private readonly delay: number;
  private readonly starts: EventsQueue;
  private readonly queue: { task: Task; since: number }[] = [];
  private timeout?: ReturnType<typeof setTimeout>;

  constructor({ amount = 1000, interval = '1 second', delay = '0 second' }: ExecutorOptions = {}) {
    this.amount = amount;
    this.delay = parseInterval(delay);
    this.starts = new EventsQueue(interval);
  }

  execute(task: Task): void {
    this.queue.push({ task, since: Date.now() });
    this.run();
  }

  private run(): void {
    clearTimeout(this.timeout);
    while (this.queue.length > 0) {
      const pause = this.getPause();
      if (pause > 0) {
        this.timeout = setTimeout(() => this.run(), pause);
        return;
      }
      this.start(this.queue.shift()!.task);
    }
  }

  /** Runs a task. An error in it doesn't stop the following tasks. */
  private start(task: Task): void {
    const now = Date.now();
    try {
      if (task() !== NO_ACTION) this.starts.add(now);
    } catch (error) {
      throwAsync('ExecutorPool: task failed', error as Error);
    }
  }

  /** Returns the milliseconds until the first task may start. */
  private getPause(): number {
    const age = Date.now() - this.queue[0]!.since;
    if (age > AT_ONCE_MS && age < this.delay) return this.delay - age;
    return this.starts.size() < this.amount ? 0 : this.starts.getShrinkLeftTime()!;
  }
}
