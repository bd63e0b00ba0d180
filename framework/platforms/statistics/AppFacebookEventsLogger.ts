import { askApp } from '../../core/platform/askApp';
import { findSource } from '../../core/platform/sources';
import { webkitMessage } from '../../core/platform/webkitMessage';
import { accumulate } from '../../core/time/accumulate';
import { FacebookEventsLogger } from '../../data/FacebookEventsLogger';
import { quarvel } from '../../quarvel';

const BATCH_TIME = 1000;

/** Sends events to the Facebook SDK in the phone's app, in batches of one second. */
class AppFacebookEventsLogger extends FacebookEventsLogger {
  private batch: object[] = [];

  override logEvent(name: string, params?: Record<string, unknown>): void {
    this.batch.push({ name, params });
    this.logEventsBatch();
  }

  private readonly logEventsBatch = accumulate(BATCH_TIME, () => {
    const events = this.batch;
    this.batch = [];
    if (findSource().store === 'google')
      askApp(({ FacebookPlugin }) => FacebookPlugin?.logEventsBatch?.(JSON.stringify(events)));
    else {
      console.log('FacebookEventsLogger logEventsBatch');
      webkitMessage('facebook', { action: 'logEventsBatch', events });
    }
  });
}

export function createFacebookEventsLogger(): FacebookEventsLogger {
  const isPhone = Boolean(findSource().store);
  return isPhone && !quarvel.flags.nofacebookevents ? new AppFacebookEventsLogger() : new FacebookEventsLogger();
}
