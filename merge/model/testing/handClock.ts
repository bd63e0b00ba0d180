import { countDownManager } from '../../../framework/core/time/CountDownManager';

const realNow = Date.now;

interface Entry {
  id: number;
  due: number;
  callback: () => void;
  interval?: number;
}

/**
 * Time driven by hand: timers run only while `advance` does, hours in a blink. Everything that waits in the game goes
 * through plain timers and the wall clock, so the whole game follows. One clock serves a process, since the game's
 * shared ticker never stops.
 */
class HandClock {
  now = Date.UTC(2024, 4, 1, 12);
  /** By how many milliseconds the clock of the device is wrong. */
  error = 0;
  private entries: Entry[] = [];
  private lastId = 0;
  /** The real functions of time, while they are replaced. */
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

  /** A page that closes takes all it waited for with it; only the game's common ticker stays. */
  forgetTimeouts(): void {
    this.entries = this.entries.filter(({ interval }) => interval);
    // biome-ignore lint/complexity/useLiteralKeys: only so is a private field within reach
    countDownManager['listeners'].clear();
  }

  /** Time flows by itself again. */
  release(): void {
    Object.assign(globalThis, this.original);
    this.original = undefined;
    Date.now = realNow;
  }

  /** Lets so many milliseconds pass. */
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

  /** Another time, for a page that is opened anew; the common ticker comes along. */
  goTo(now: number): void {
    for (const entry of this.entries) entry.due += now - this.now;
    this.now = now;
  }

  /** Keeps the entries in the order in which they are due. */
  private add(entry: Entry): number {
    let place = this.entries.length;
    while (place > 0 && this.entries[place - 1].due > entry.due) place -= 1;
    this.entries.splice(place, 0, entry);
    return entry.id;
  }
}

export const handClock = new HandClock();
