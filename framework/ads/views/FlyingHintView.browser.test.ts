import { expect, test, vi } from 'vitest';
import { director } from '../../../engine';
import { EventEmitter } from '../../core/EventEmitter';
import type { ControlListener } from '../../flow/Controls';
import { quarvel } from '../../quarvel';
import { startToolkit } from '../../ui/testing/startToolkit';
import type { FlyingHint } from '../FlyingHint';
import { FlyingHintView } from './FlyingHintView';

test('the figure flies from side to side, leaves after a while and returns', async () => {
  const scene = await startToolkit({ width: 1334, height: 750, bundles: ['flyinghint'] });
  vi.spyOn(quarvel.metha, 'isFocused').mockReturnValue(false);
  const register = vi.spyOn(quarvel.metha, 'registerControl');
  const model = Object.assign(new EventEmitter(), { enabled: true, onClick: vi.fn() });
  const view = new FlyingHintView(model as unknown as FlyingHint);
  scene.addChild(view);
  scene.visible = true;
  const wait = (seconds: number) => {
    for (let time = 0; time < seconds; time += 0.1) director.step(0.1);
  };
  const start = view.x;
  wait(3);
  expect([view.visible, view.x > start]).toEqual([true, true]);
  const right = view.x;
  wait(25);
  expect(view.x).toBeLessThan(right);
  wait(40);
  // A window has closed, and the controls come back.
  (register.mock.lastCall![1] as ControlListener)(true);
  expect(view.visible).toBe(false);
  wait(300);
  expect(view.visible).toBe(true);
  model.trigger('disable');
  expect(view.visible).toBe(false);
});
