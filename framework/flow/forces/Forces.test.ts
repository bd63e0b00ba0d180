import { expect, test, vi } from 'vitest';
import type { Node } from '../../../engine';
import { makeServices } from '../../data/testing/makeServices';
import { quarvel } from '../../quarvel';
import { Forces } from './Forces';

const element = { isRunningSafe: () => true } as Node;

test('a hint is shown once on all devices of the player, and one without an id every time', () => {
  const { synchronizer } = makeServices();
  const open = vi.fn(() => ({ isBundlesLoaded: true, close: vi.fn() }));
  Object.assign(quarvel, { windows: { open } });
  const forces = new Forces();
  const show = (config = {}) => {
    const shown = forces.create(element, config) !== undefined;
    forces.closeRunningForce();
    return shown;
  };
  const { BUY_ENERGY_ICON, BUY_ENERGY_SHOP, DAILY_TASKS_FORCE } = Forces;
  const all = [BUY_ENERGY_ICON, DAILY_TASKS_FORCE, BUY_ENERGY_SHOP];
  expect(all.map(show)).toEqual([true, true, true]);
  expect(all.map(show)).toEqual([false, false, true]);
  expect(new Forces().isShown(36)).toBe(true);
  expect(synchronizer.addUpdateTask).toHaveBeenCalledTimes(2);

  const info = forces.getInfo();
  expect(info).toEqual({ forces: 2 ** 10 + 2 ** 36 });
  forces.reset();
  expect(all.map(show)).toEqual([true, true, true]);
  forces.clearForce(10);
  expect(all.map(show)).toEqual([false, true, true]);
  forces.updateInfo({ forces: 2 ** 36 + 2 ** 51 }, true);
  expect([10, 36, 51].map((id) => forces.isShown(id))).toEqual([false, true, true]);
});

test('the waiting flow continues once, after the control has been released', () => {
  makeServices();
  const close = vi.fn();
  Object.assign(quarvel, { windows: { open: () => ({ isBundlesLoaded: true, close }) } });
  const forces = new Forces();
  forces.create(element, Forces.DAILY_TASKS_FORCE);
  const goOn = vi.fn(() => expect(close).toHaveBeenCalledOnce());
  forces.onceForceClosed = goOn;
  expect([forces.isRunningForce(Forces.DAILY_TASKS_FORCE), forces.isRunningForce(Forces.BUY_ENERGY_ICON)]).toEqual([
    true,
    false,
  ]);
  forces.closeRunningForce();
  forces.closeRunningForce();
  expect(goOn).toHaveBeenCalledOnce();
  expect(forces.isRunningForce()).toBe(false);
});
