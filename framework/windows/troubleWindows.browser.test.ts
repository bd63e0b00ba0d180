import { beforeAll, beforeEach, expect, test } from 'vitest';
import { director } from '../../engine';
import { finger, play } from '../../engine/testing/startEngine';
import { quarvel } from '../quarvel';
import { startToolkit } from '../ui/testing/startToolkit';
import { ErrorWindow } from './ErrorWindow';
import { ReloadWindow } from './ReloadWindow';
import { RestartWindow } from './RestartWindow';
import { WaitWindow } from './WaitWindow';

beforeAll(() => director.pause());
beforeEach(async () => {
  await startToolkit({ width: 1334, height: 750 });
  Object.assign(quarvel.environment, { isSceneWithPreview: () => false });
  Object.assign(quarvel, { versionChecker: { isNewClientVersionAvailable: () => true } });
});

test('the restart window opens once, mentions a newer version, and offers only a restart', () => {
  const [first] = [quarvel.windows.open(RestartWindow), quarvel.windows.open(RestartWindow)];
  expect(quarvel.windows.list).toEqual([first]);
  expect(first.title?.label.text).toBe('Upgrade available!');
  play(1);
  finger('down', 10, 10);
  finger('up', 10, 10);
  expect([first.closed, first.closeButton, first.closeByBackButton]).toEqual([false, undefined, undefined]);
});

test('the reload window replaces all open windows', () => {
  quarvel.windows.open(ErrorWindow, 'Old');
  const window = quarvel.windows.open(ReloadWindow);
  expect(quarvel.windows.list).toEqual([window]);
  window.close();
  play(1);
  expect(quarvel.windows.isActive()).toBe(false);
});

test('the wait window blocks touches without counting as open, and is visible only after a moment', () => {
  const window = quarvel.windows.open(WaitWindow);
  const [spinner] = window.window!.children;
  play(0.1);
  expect([quarvel.windows.isActive(), window.visible, spinner!.visible]).toEqual([false, true, false]);
  play(0.6);
  expect([spinner!.visible, spinner!.opacity]).toEqual([true, 255]);
  window.close();
  expect(window.parent).toBeUndefined();
});
