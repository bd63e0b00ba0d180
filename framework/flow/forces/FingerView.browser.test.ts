import { expect, test, vi } from 'vitest';
import { director } from '../../../engine';
import { play } from '../../../engine/testing/startEngine';
import { Color } from '../../core/styles/Color';
import { startToolkit } from '../../ui/testing/startToolkit';
import { Path } from '../../ui/widgets/Path';
import { FingerView } from './FingerView';

test('a swipe leaves a trail that follows the hand and fades at its end', async () => {
  const { scene } = await startToolkit({ width: 1334, height: 750, bundles: ['game'] });
  director.pause();
  const finger = new FingerView(1, { pathColor: new Color(255, 255, 255) });
  scene.addChild(finger);
  const onFinish = vi.fn();
  const [start, end] = [
    { x: 0, y: 0 },
    { x: 500, y: 0 },
  ];
  finger.fadeIn(start).press().moveTo(end).unPress().delay(1).runOnce(onFinish);
  const line = finger.children.find((child) => child instanceof Path)!;
  const measure = () => {
    const shown = line.children.filter(({ visible }) => visible);
    return shown.reduce((length, { width }) => length + width, 0);
  };
  const lengths = [0.2, 0.8, 0.5, 0.9].map((seconds) => {
    play(seconds);
    return measure();
  });
  expect(lengths[0]).toBe(0);
  expect(lengths[1]).toBeGreaterThan(150);
  expect(lengths[2]).toBeGreaterThan(lengths[1]! + 150);
  expect(lengths[3]).toBe(0);
});
