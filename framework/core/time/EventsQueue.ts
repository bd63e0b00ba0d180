import { parseInterval } from './parseInterval';

/** Remembers when something happened within the last hour, day or whatever time is asked for. */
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

  /** How long until the oldest entry is forgotten. */
  getShrinkLeftTime(): number | undefined {
    return this.data.length ? this.data[0]! + this.interval - Date.now() : undefined;
  }

  private dropExpired(): void {
    const now = Date.now();
    while (this.data.length && this.data[0]! + this.interval <= now) this.data.shift();
  }
}
