/*
 * Steps the paused director by hand to check that destroying a unit delivers the pending callback
 * of its squeeze exactly once.
 */
import { expect, test, vi } from 'vitest';
import { director } from '../../../engine';
import { startToolkit } from '../../../framework/ui/testing/startToolkit';
import type { Unit } from '../../model/Unit';
import { dressGame } from '../../styles/dressGame';
import { UnitView } from './UnitView';

test('an interrupted squeeze calls back, also when an earlier squeeze has ended meanwhile', async () => {
  director.pause();
  const scene = await startToolkit({ width: 1334, height: 750, dress: dressGame, bundles: ['game', 'fruit'] });
  // A bare object is enough, because the UnitView constructor assigns the slots called below.
  const unit = { code: 'wheat', stage: 3, components: [], findComponent: () => undefined } as unknown as Unit;
  scene.scene.addChild(new UnitView(unit));
  const openPanel = vi.fn();
  unit.onSqueeze();
  director.step(0.15);
  unit.onSqueeze(openPanel);
  // At 0.25 s the first squeeze, 0.2 s long, has ended, while the second is only halfway through.
  director.step(0.1);
  director.step(0);
  expect(openPanel).not.toHaveBeenCalled();
  unit.onDestruction();
  expect(openPanel).toHaveBeenCalledOnce();
});
