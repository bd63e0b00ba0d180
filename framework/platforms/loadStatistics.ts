import { isInsideIosApp } from '../core/platform/nativeBridges';
import { lacks } from '../core/platform/sources';
import type { Adjust } from '../data/Adjust';
import type { EventsLogger } from '../data/EventsLogger';
import type { FacebookEventsLogger } from '../data/FacebookEventsLogger';
import type { Firebase } from '../data/Firebase';
import type { DayReporter } from '../data/PlaySession';

/** How a build tells us, and the statistics of its phone, what players do. Each part is made when the start needs it. */
export interface Statistics {
  createEventLogger(): EventsLogger;
  createFirebase(): Firebase;
  createAdjust(): Adjust;
  createFacebookEventsLogger(): FacebookEventsLogger;
  /** Make figures of a finished day. */
  dayReporters: readonly DayReporter[];
}

/** Brings the code that counts, where anybody listens. The game runs without it, too. */
export async function loadStatistics(): Promise<Statistics | undefined> {
  if (lacks('noLogEvents') && !isInsideIosApp()) return undefined;
  try {
    return (await import('./statistics')).statistics;
  } catch (error) {
    console.log('The statistics could not be loaded', error);
    return undefined;
  }
}
