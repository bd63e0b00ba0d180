import { read } from '../core/read';
import { parseInterval } from '../core/time/parseInterval';
import { throttle } from '../core/time/throttle';
import { quarvel } from '../quarvel';
import { DataLoader } from './DataLoader';
import { DataLoaderTypes } from './DataLoaderTypes';

/** Reports the counters of a finished day. */
export type DayReporter = (counters: Readonly<Record<string, number | boolean>>) => void;

/** Days after the registration whose activity is reported. */
export const retentionDays = [0, 1, 2, 3, 7, 14, 30];

const readCounters = read.table((counter) => read.amount(counter) ?? read.flag(counter));

/** Counts what the player does in a day. The counters are reported and reset on the next day. */
export class PlaySession {
  data: Record<string, number | boolean>;

  constructor(private readonly onEndSessionListeners: readonly DayReporter[] = []) {
    this.data = readCounters(DataLoader.load(DataLoaderTypes.PLAY_SESSION)) ?? {};
  }

  inc(name: string, amount = 1): void {
    this.set(name, (Number(this.data[name]) || 0) + amount);
  }

  set(name: string, value: number | boolean): void {
    this.data[name] = value;
    this.save();
  }

  endSession(): void {
    const finished = this.data;
    this.data = {};
    this.save();
    for (const report of this.onEndSessionListeners) report(finished);
  }

  /** Reports one minute of activity, on the retention days. Call it at each touch. */
  readonly notifyActive = throttle(parseInterval('1 minute'), () => {
    const day = quarvel.user.getDaysSinceRegistration();
    if (retentionDays.includes(day)) quarvel.eventLogger.logEvent(`active_time_${day}`);
  });

  private save(): void {
    DataLoader.save(DataLoaderTypes.PLAY_SESSION, this.data);
  }
}
