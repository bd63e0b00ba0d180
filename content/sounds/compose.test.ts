import { expect, test } from 'vitest';
import { LOOP_EDGE_SECONDS } from '../../engine/sound/musicLoop';
import { SAMPLE_RATE } from '../source';
import { compose } from './compose';

test('a loop lasts whole seconds, and its last note sounds on over its beginning', () => {
  const samples = compose({
    key: 'test',
    beatsPerMinute: 118,
    loudness: 0.1,
    parts: [{ instrument: 'harp', gain: 0.5, length: 4, notes: '-:3 C4:1' }],
    chords: { instrument: 'harp', gain: 0, every: 1, pattern: [0], bars: 'C4' },
  });
  const edge = LOOP_EDGE_SECONDS * SAMPLE_RATE;
  const round = 2 * SAMPLE_RATE;
  expect(samples).toHaveLength(round + 2 * edge);
  const [first, next] = [samples.subarray(0, 2 * edge), samples.subarray(round)];
  expect(first).toEqual(next);
  expect(Math.max(...first.subarray(edge))).toBeGreaterThan(0.01);
});
