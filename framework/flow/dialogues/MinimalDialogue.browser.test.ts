import { beforeAll, expect, test } from 'vitest';
import { director } from '../../../engine';
import { startToolkit } from '../../ui/testing/startToolkit';
import { MinimalDialogue } from './MinimalDialogue';

const frames = (seconds: number) => {
  for (let time = 0; time < seconds; time += 0.2) director.step(0.2);
};
beforeAll(() => director.pause());

test('a hidden bubble stays hidden after a resize, and can be shown again', async () => {
  const { scene } = await startToolkit({ width: 1000, height: 1334, bundles: ['dialogues_minimal'] });
  const bubble = new MinimalDialogue({ text: 'Merge three of a kind' });
  scene.addChild(bubble);
  frames(1);
  expect(bubble.visible).toBe(true);
  bubble.hide();
  frames(1);
  director.setDesignSize(700, 1334);
  expect(bubble.visible).toBe(false);
  bubble.showUp();
  frames(1);
  expect(bubble.visible).toBe(true);
});
