import { expect, test } from 'vitest';
import { Messages } from '../Messages';
import { intervalToString } from './intervalToString';

Messages.setDictionary({ dayTimeString: '%{day}d.%{hr}h.', hoursMinutesString: '%{hr}h.%{min}m.' });

test.each([
  [1, true, '00:00:01'],
  [59_999, true, '00:01:00'],
  [3_723_000, true, '01:02:03'],
  [3_723_000, false, '1h.02m.'],
  [0, false, '00:00'],
  [86_400_000, true, '24:00:00'],
  [90_000_000, true, '1d.1h.'],
])('%d ms are shown (hours: %s) as %s', (ms, withHours, text) => expect(intervalToString(ms, withHours)).toBe(text));
