import { parseInterval } from '../../../framework/core/time/parseInterval';
import { quarvel } from '../../../framework/quarvel';

const interval = (usual: string, debug = usual) => parseInterval(quarvel.config.debugMode ? debug : usual);

/** Times of the offer to shorten a worker's job for an ad, in milliseconds. */
export const speedUpBonus = {
  get CHECK_INTERVAL() {
    return interval('1 minute', '1 seconds');
  },
  /** Shortest time between two offers. */
  get TIMEOUT() {
    return interval('2 hours', '1 seconds');
  },
  /** An offer ends after this time. */
  get DURATION() {
    return interval('15 minutes', '30 seconds');
  },
  /** Time saved by one ad. */
  TIME: parseInterval('15 minutes'),
  /** No offer for jobs with less time left. */
  MINIMUM_REQUIRED_TIME: parseInterval('1 minutes'),
};
