import { appVisibility } from '../../core/platform/appVisibility';
import { read } from '../../core/read';
import { parseInterval } from '../../core/time/parseInterval';
import { throttle } from '../../core/time/throttle';
import { hasPaused } from '../../core/time/wallClock';
import { whenAllInitialized } from '../../core/whenAllInitialized';
import { DataLoader } from '../../data/DataLoader';
import { DataLoaderTypes } from '../../data/DataLoaderTypes';
import { quarvel } from '../../quarvel';
import { FREE_FOCUS, type Moment, type Placement } from './Placement';

/** Time without unimportant placements after one has taken the focus, in milliseconds. */
const REST = 60_000;
const REST_PRIORITY = -1;
const SHOW_THROTTLE = 1000;
const SHOW_DELAY = 300;

const readRecord = read.record({ lastStarts: read.table(read.time) });

/**
 * Runs placements at their moments, the most important first. As soon as one takes the focus, the others wait until it
 * is free again.
 */
export class Placements {
  private readonly rows: Placement[];
  private lastStarts: Record<string, number>;
  private lastFreeFocusStart = Number.NEGATIVE_INFINITY;

  constructor(rows: readonly Placement[]) {
    this.rows = [...rows].sort((a, b) => (b.priority ?? 0) - (a.priority ?? 0));
    this.lastStarts = readRecord(DataLoader.load(DataLoaderTypes.PLACEMENTS))?.lastStarts ?? {};
    whenAllInitialized(() => this.run('STARTUP'));
    quarvel.metha.onFocusLostListenerPlacements = () => this.runFreeFocus();
    const onShow = throttle(SHOW_THROTTLE, () => {
      this.run('ONSHOW_NO_FOCUS_CHECK');
      setTimeout(() => this.runWhenFreeFocus('ONSHOW'), SHOW_DELAY);
    });
    appVisibility.on('show', onShow);
  }

  /** Runs the placements of a moment, or of several at once: each is considered only once then. */
  run(...moments: Moment[]): void {
    for (const row of this.rows) {
      if (!row.at.some((at) => moments.includes(at)) || !this.isDue(row) || row.filter?.() === false) continue;
      const needsFocus = row.at.some((at) => FREE_FOCUS.includes(at));
      if (needsFocus && (quarvel.metha.isFocused() || this.isResting(row))) continue;
      row.action();
      this.lastStarts[row.name] = Date.now();
      if (!needsFocus || !quarvel.metha.isFocused()) continue;
      this.lastFreeFocusStart = Date.now();
      break;
    }
    this.save();
  }

  /** Forgets all start times, so that every interval is over. */
  resetAllPlacements(): void {
    this.lastStarts = {};
    this.save();
  }

  runWhenFreeFocus(moment: Moment): void {
    quarvel.metha.whenFreeFocus(() => this.run(moment));
  }

  private runFreeFocus(): void {
    const { environment, metha } = quarvel;
    if (environment.isMainScene()) this.run('FREE_FOCUS_MAIN');
    else if (environment.isGameScene()) this.run('FREE_FOCUS_GAME');
    else this.run('FREE_FOCUS_OTHER');
    if (!metha.isFocused() && environment.isMethaScene()) this.run('FREE_FOCUS_METHA');
  }

  private save(): void {
    DataLoader.save(DataLoaderTypes.PLACEMENTS, { lastStarts: this.lastStarts });
  }

  private isDue({ name, interval }: Placement): boolean {
    return !interval || hasPaused(this.lastStarts[name], parseInterval(interval));
  }

  private isResting({ priority }: Placement): boolean {
    return priority === REST_PRIORITY && this.lastFreeFocusStart + REST > Date.now();
  }
}
