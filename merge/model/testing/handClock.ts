import { appVisibility } from '../../../framework/core/platform/appVisibility';
import { countDownManager } from '../../../framework/core/time/CountDownManager';

const realNow = Date.now;
const settle = () => new Promise((resolve) => setImmediate(resolve));

interface Entry {
  id: number;
  due: number;
  callback: () => void;
  interval?: number;
}

/**
 * A clock for tests: timers run only during `advance`. It replaces the global timers and `Date.now`, which drive the
 * whole game. There is one clock for each process.
 */
class HandClock {
  now = Date.UTC(2024, 4, 1, 12);
  /** Error of the device's clock in milliseconds. */
  error = 0;
  private entries: Entry[] = [];
  private lastId = 0;
  /** The original timer functions. */
  private original?: object;

  install(): this {
    if (this.original) return this;
    const { setTimeout, setInterval, clearTimeout, clearInterval } = globalThis;
    this.original = { setTimeout, setInterval, clearTimeout, clearInterval };
    const start = (callback: () => void, delay = 0, interval?: number) =>
      this.add({ id: ++this.lastId, due: this.now + Math.max(0, delay), callback, interval });
    const stop = (id?: number) => {
      this.entries = this.entries.filter((entry) => entry.id !== id);
    };
    Object.assign(globalThis, {
      setTimeout: (callback: () => void, delay?: number) => start(callback, delay),
      setInterval: (callback: () => void, delay = 1) => start(callback, delay, Math.max(1, delay)),
      clearTimeout: stop,
      clearInterval: stop,
    });
    Date.now = () => this.now + this.error;
    return this;
  }

  /** Ends all timers, as closing a page does. The next page starts the shared ticker again. */
  forgetTimeouts(): void {
    this.entries = [];
    appVisibility.purge();
    // biome-ignore-start lint/complexity/useLiteralKeys: only so are private fields within reach
    countDownManager['interval'] = undefined;
    countDownManager['listeners'].clear();
    countDownManager['pausedListeners'].clear();
    // biome-ignore-end lint/complexity/useLiteralKeys: only so are private fields within reach
  }

  /** Restores the original timers. */
  release(): void {
    Object.assign(globalThis, this.original);
    this.original = undefined;
    Date.now = realNow;
  }

  /** Runs all timers of the next `milliseconds`. */
  advance(milliseconds: number): void {
    const end = this.now + milliseconds;
    for (let entry = this.entries[0]; entry && entry.due <= end; entry = this.entries[0]) {
      this.entries.shift();
      this.now = Math.max(this.now, entry.due);
      if (entry.interval) this.add({ ...entry, due: entry.due + entry.interval });
      entry.callback();
    }
    this.now = end;
  }

  /** Like `advance`, but lets promises settle after each timer, as a browser does. */
  async live(milliseconds: number): Promise<void> {
    const end = this.now + milliseconds;
    await settle();
    for (let entry = this.entries[0]; entry && entry.due <= end; entry = this.entries[0]) {
      this.advance(Math.max(0, entry.due - this.now));
      await settle();
    }
    this.advance(end - this.now);
  }

  /** Sets the time for a reopened page. The shared ticker keeps its phase. */
  goTo(now: number): void {
    for (const entry of this.entries) entry.due += now - this.now;
    this.now = now;
  }

  /** Inserts the entry in the order of due times. */
  private add(entry: Entry): number {
    let place = this.entries.length;
    while (place > 0 && this.entries[place - 1]!.due > entry.due) place -= 1;
    this.entries.splice(place, 0, entry);
    return entry.id;
  }
}

export const handClock = new HandClock();
