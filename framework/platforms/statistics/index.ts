import type { Statistics } from '../loadStatistics';
import { createAdjust } from './AppAdjust';
import { createFacebookEventsLogger } from './AppFacebookEventsLogger';
import { createFirebase } from './createFirebase';
import { dayReporters } from './dayReporters';
import { SendingEventsLogger } from './SendingEventsLogger';

export const statistics: Statistics = {
  createEventLogger: () => new SendingEventsLogger(),
  createFirebase,
  createAdjust,
  createFacebookEventsLogger,
  dayReporters,
};
