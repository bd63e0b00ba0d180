import { expect, test } from 'vitest';
import { FrameLimit } from './FrameLimit';

test.each([
  { screen: 60, drawn: 60 },
  { screen: 75, drawn: 75 },
  { screen: 90, drawn: 90 },
  { screen: 120, drawn: 60 },
  { screen: 144, drawn: 72 },
  { screen: 240, drawn: 60 },
])('a limit of 60 draws $drawn frames per second on a screen of $screen Hz', ({ screen, drawn }) => {
  const limit = new FrameLimit(60);
  const frames = Array.from({ length: 2 * screen }, (_, frame) => (frame * 1000) / screen + (frame % 3) / 10);
  expect(frames.filter((now) => limit.isDue(now) && now > 999)).toHaveLength(drawn);
});

test('a slow frame doesn’t cost a 60 Hz screen the next one', () => {
  const limit = new FrameLimit(60);
  expect([0, 17, 33, 62, 67, 83].map((now) => limit.isDue(5000 + now))).not.toContain(false);
});
