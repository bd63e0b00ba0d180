import { expect, test } from 'vitest';
import { director } from '../../../engine';
import { play } from '../../../engine/testing/startEngine';
import type { Spine } from '../../../framework/ui/spine/Spine';
import { startToolkit } from '../../../framework/ui/testing/startToolkit';
import { dressGame } from '../../styles/dressGame';
import { GrowthView } from './GrowthView';

test('a plant that is harvested while its burst of light plays shows that it grows again', async () => {
  director.pause();
  await startToolkit({ width: 1334, height: 750, dress: dressGame, bundles: ['game', 'fruit'] });
  const view = new GrowthView();
  director.scene!.addChild(view);
  const readLights = () => {
    play(2);
    return view.children.map((light) => (light as Spine).spine.name.match(/fruit_([a-z]+)/)?.[1]);
  };
  view.completeGrowth();
  expect(readLights()).toEqual(['ripe']);
  view.completeGrowth();
  view.startGrowth();
  expect(readLights()).toEqual(['growing']);
});
