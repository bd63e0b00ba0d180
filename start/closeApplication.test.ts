import { expect, test, vi } from 'vitest';
import { appVisibility } from '../framework/core/platform/appVisibility';
import { nativeBridges } from '../framework/core/platform/nativeBridges';
import { quarvel } from '../framework/quarvel';
import { closeApplication } from './closeApplication';

test('leaving closes the app, or stops the game where the app has no bridge for it', () => {
  const close = vi.fn();
  vi.stubGlobal('window', { close });
  const showWindow = (_name: string, { onAction }: { onAction: () => void }) => onAction;
  Object.assign(quarvel, { metha: { showWindow, display: ({ action }: { action: () => void }) => action() } });
  closeApplication();
  expect([close.mock.calls.length, appVisibility.hidden]).toEqual([1, true]);
  appVisibility.setHidden(false);
  nativeBridges.AppActivityPlugin = { closeApplication: vi.fn() };
  closeApplication();
  expect([close.mock.calls.length, appVisibility.hidden]).toEqual([1, false]);
  expect(nativeBridges.AppActivityPlugin.closeApplication).toHaveBeenCalledOnce();
});
