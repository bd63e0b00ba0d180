import { parseInterval } from '../../core/time/parseInterval';
import type { Duration } from './Reward';

const days = [1, 2, 3, 5, 9, 10];
const minuteWords: Record<number, string> = {
  10: '10 minutes',
  15: '15 minutes',
  30: '30 minutes',
  45: '45 minutes',
  60: 'OneHour',
  120: 'TwoHours',
  180: 'ThreeHours',
  360: '6 hours',
  720: '12 hours',
};

/**
 * Returns the title of a duration, for unlimited energy or a hired worker. A formatted duration is returned unchanged.
 */
export function formatUnlimitedLives(duration: Duration, short = false): Exclude<Duration, string> {
  if (typeof duration !== 'string') return duration;
  const minutes = Math.round(parseInterval(duration) / 60_000);
  const day = Math.floor(minutes / (24 * 60));
  const word = days.includes(day) ? `${day} day` : minuteWords[minutes];
  return { title: `messages:UnlimitedLives${short ? 'Short' : ''}.${word}`, interval: duration };
}
