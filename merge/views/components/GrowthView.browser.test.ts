import { expect, test } from 'vitest';
import { director } from '../../../engine';
import type { Spine } from '../../../framework/ui/spine/Spine';
import { startToolkit } from '../../../framework/ui/testing/startToolkit';
import { dressGame } from '../../styles/dressGame';
import { GrowthView } from './GrowthView';

test('a plant that is harvested while its burst of light plays shows that it grows again', async () => {
  director.pause();
  await startToolkit({ width: 1334, height: 750, dress: dressGame, bundles: ['game', 'fruit'] });
  const view = new GrowthView();
  director.scene!.addChild(view);
  const play = () => {
    for (let time = 0; time < 2; time += 0.1) director.step(0.1);
    return view.children.map((light) => (light as Spine).spine.name.match(/fruit_([a-z]+)/)?.[1]);
  };
  view.completeGrowth();
  expect(play()).toEqual(['ripe']);
  view.completeGrowth();
  view.startGrowth();
  expect(play()).toEqual(['growing']);
});
