import { parseInterval } from './parseInterval';

/** Remembers the times of events within the last hour, day or other duration. */
export class EventsQueue {
  private data: number[] = [];
  readonly interval: number;

  constructor(duration: string) {
    this.interval = parseInterval(duration);
  }

  add(time: number): void {
    const later = this.data.findIndex((other) => other > time);
    this.data.splice(later < 0 ? this.data.length : later, 0, time);
    this.dropExpired();
  }

  first(): number | undefined {
    this.dropExpired();
    return this.data[0];
  }

  size(): number {
    this.dropExpired();
    return this.data.length;
  }

  /** Returns the milliseconds until the oldest event expires. */
  getShrinkLeftTime(): number | undefined {
    return this.data.length ? this.data[0]! + this.interval - Date.now() : undefined;
  }

  private dropExpired(): void {
    const now = Date.now();
    while (this.data.length && this.data[0]! + this.interval <= now) this.data.shift();
  }
}
