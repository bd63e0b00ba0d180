import { read } from '../core/read';
import { parseInterval } from '../core/time/parseInterval';
import { throttle } from '../core/time/throttle';
import { quarvel } from '../quarvel';
import { DataLoader } from './DataLoader';
import { DataLoaderTypes } from './DataLoaderTypes';

/** Makes statistics of a finished day. */
export type DayReporter = (counters: Readonly<Record<string, number | boolean>>) => void;

/** The days after the first one on which we look whether players have come back. */
export const retentionDays = [0, 1, 2, 3, 7, 14, 30];

const readCounters = read.table((counter) => read.amount(counter) ?? read.flag(counter));

/** What the player did today, in counters. On the next day they are reported and start anew. */
export class PlaySession {
  data: Record<string, number | boolean>;

  constructor(private readonly onEndSessionListeners: readonly DayReporter[] = []) {
    this.data = readCounters(DataLoader.load(DataLoaderTypes.PLAY_SESSION)) ?? {};
    quarvel.eventBus.on('gameEvent', () => this.notifyActive());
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

  /** The player is at it: counted by the minute, on the days on which we look whether he stays. */
  readonly notifyActive = throttle(parseInterval('1 minute'), () => {
    const day = quarvel.user.getDaysSinceRegistration();
    if (retentionDays.includes(day)) quarvel.eventLogger.logEvent(`active_time_${day}`);
  });

  private save(): void {
    DataLoader.save(DataLoaderTypes.PLAY_SESSION, this.data);
  }
}
