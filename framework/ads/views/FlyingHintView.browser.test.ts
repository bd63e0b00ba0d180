import { expect, test, vi } from 'vitest';
import { play } from '../../../engine/testing/startEngine';
import { EventEmitter } from '../../core/EventEmitter';
import type { ControlListener } from '../../flow/Controls';
import { quarvel } from '../../quarvel';
import { startToolkit } from '../../ui/testing/startToolkit';
import type { FlyingHint, FlyingHintEvents } from '../FlyingHint';
import { FlyingHintView } from './FlyingHintView';

test('the figure flies from side to side, leaves after a while and returns', async () => {
  const scene = await startToolkit({ width: 1334, height: 750, bundles: ['flyinghint'] });
  vi.spyOn(quarvel.metha, 'isFocused').mockReturnValue(false);
  const register = vi.spyOn(quarvel.metha, 'registerControl');
  const model = Object.assign(new EventEmitter<FlyingHintEvents>(), { enabled: true, onClick: vi.fn() });
  const view = new FlyingHintView(model as unknown as FlyingHint);
  scene.addChild(view);
  scene.visible = true;
  const start = view.x;
  play(3);
  expect([view.visible, view.x > start]).toEqual([true, true]);
  const right = view.x;
  play(25);
  expect(view.x).toBeLessThan(right);
  play(40);
  // A window has closed, and the controls come back.
  (register.mock.lastCall![1] as ControlListener)(true);
  expect(view.visible).toBe(false);
  play(300);
  expect(view.visible).toBe(true);
  model.trigger('disable');
  expect(view.visible).toBe(false);
});
