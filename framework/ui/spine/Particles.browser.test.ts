import { expect, test, vi } from 'vitest';
import { director } from '../../../engine';
import { startToolkit } from '../testing/startToolkit';
import { Particles } from './Particles';

test('a stopped effect calls back, although its last particle has gone before', async () => {
  director.pause();
  const scene = await startToolkit({ width: 1000, height: 1334, bundles: ['game'] });
  const sparks = new Particles('@particle#json#particles_collect_json', '@game#url#particle_texture');
  scene.addChild(sparks);
  director.step(0.1);
  const ended = vi.fn();
  sparks.stop(ended);
  for (let second = 0; second < 4; second++) director.step(1);
  expect(ended).toHaveBeenCalledOnce();
  expect(sparks.parent).toBeUndefined();
});
