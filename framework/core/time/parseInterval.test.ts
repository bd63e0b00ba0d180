import { expect, test } from 'vitest';
import { parseInterval } from './parseInterval';

test.each([
  ['1 minute', 60_000],
  ['3 day', 259_200_000],
  ['2 weeks', 1_209_600_000],
  ['0 seconds', 0],
  ['90', 90_000],
  ['12.5 seconds', 12_000],
])('the duration "%s" lasts %d', (text, milliseconds) => expect(parseInterval(text)).toBe(milliseconds));
