import { beforeAll, expect, test } from 'vitest';
import { director } from '../../../engine';
import { play } from '../../../engine/testing/startEngine';
import { startToolkit } from '../../ui/testing/startToolkit';
import { MinimalDialogue } from './MinimalDialogue';

beforeAll(() => director.pause());

test('a hidden bubble stays hidden after a resize, and can be shown again', async () => {
  const { scene } = await startToolkit({ width: 1000, height: 1334, bundles: ['dialogues_minimal'] });
  const bubble = new MinimalDialogue({ text: 'Merge three of a kind' });
  scene.addChild(bubble);
  play(1);
  expect(bubble.visible).toBe(true);
  bubble.hide();
  play(1);
  director.setDesignSize(700, 1334);
  expect(bubble.visible).toBe(false);
  bubble.showUp();
  play(1);
  expect(bubble.visible).toBe(true);
});
