import { isInsideIosApp } from '../core/platform/nativeBridges';
import { lacks } from '../core/platform/sources';
import type { Adjust } from '../data/Adjust';
import type { EventsLogger } from '../data/EventsLogger';
import type { FacebookEventsLogger } from '../data/FacebookEventsLogger';
import type { Firebase } from '../data/Firebase';
import type { DayReporter } from '../data/PlaySession';

/** Analytics of a build: our server and the platform's services. The start creates each part when needed. */
export interface Statistics {
  createEventLogger(): EventsLogger;
  createFirebase(): Firebase;
  createAdjust(): Adjust;
  createFacebookEventsLogger(): FacebookEventsLogger;
  /** Each logs figures of a finished day. */
  dayReporters: readonly DayReporter[];
}

/** Loads the analytics code, in builds that use it. The game also runs without it. */
export async function loadStatistics(): Promise<Statistics | undefined> {
  if (lacks('noLogEvents') && !isInsideIosApp()) return undefined;
  try {
    return (await import('./statistics')).statistics;
  } catch (error) {
    console.log('Loading the analytics failed', error);
    return undefined;
  }
}
