import { parseInterval } from '../../../framework/core/time/parseInterval';
import { quarvel } from '../../../framework/quarvel';

const interval = (usual: string, debug = usual) => parseInterval(quarvel.config.debugMode ? debug : usual);

/** Now and then a builder offers to save time for an advert. All times in milliseconds. */
export const speedUpBonus = {
  get CHECK_INTERVAL() {
    return interval('1 minute', '1 seconds');
  },
  /** From one offer to the next. */
  get TIMEOUT() {
    return interval('2 hours', '1 seconds');
  },
  /** How long the offer stands. */
  get DURATION() {
    return interval('15 minutes', '30 seconds');
  },
  /** What an advert saves. */
  TIME: parseInterval('15 minutes'),
  /** Below that, waiting is easier. */
  MINIMUM_REQUIRED_TIME: parseInterval('1 minutes'),
};
