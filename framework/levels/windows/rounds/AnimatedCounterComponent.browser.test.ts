import { expect, test } from 'vitest';
import { director } from '../../../../engine';
import { play } from '../../../../engine/testing/startEngine';
import { FONTS } from '../../../core/styles/FONTS';
import { startToolkit } from '../../../ui/testing/startToolkit';
import { AnimatedCounterComponent } from './AnimatedCounterComponent';

test('a pause lets the current number finish, and resuming neither repeats nor skips one', async () => {
  director.pause();
  const scene = await startToolkit({ width: 1334, height: 750 });
  const log: string[] = [];
  const onFinish = () => log.push('end');
  const counter = new AnimatedCounterComponent({ from: 3, to: 1, font: FONTS.TEXT!, time: 0.3, onFinish });
  scene.scene.addChild(counter);
  const [text] = counter.children as unknown as [{ setString(value: number): void }];
  const write = text.setString.bind(text);
  text.setString = (value) => {
    log.push(String(value));
    write(value);
  };
  counter.runAnimation();
  play(0.4);
  counter.pauseCountdown();
  counter.resumeCountdown();
  counter.pauseCountdown();
  play(3);
  expect(log).toEqual(['3']);
  counter.resumeCountdown();
  play(3);
  expect(log).toEqual(['3', '2', '1', 'end']);
});
