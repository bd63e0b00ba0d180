import { beforeEach, expect, test, vi } from 'vitest';
import { createConfig } from '../core/config/createConfig';
import { Environment } from '../core/Environment';
import { EventEmitter } from '../core/EventEmitter';
import { quarvel } from '../quarvel';
import { WideMode } from '../ui/WideMode';
import { ExitControlButton, FullscreenControlButton, MenuControlButton } from './controlButtons';

const buttons = { exit: ExitControlButton, fullscreen: FullscreenControlButton, menu: MenuControlButton };

beforeEach(() => {
  Object.assign(quarvel, {
    user: { episode: 0, level: 3, checkAvailable: () => true },
    eventBus: new EventEmitter(),
    wideMode: { mode: WideMode.HORIZONTAL },
  });
});

test.each([
  ['web_vk', 'game', 'fullscreen menu'],
  ['facebook', 'battle', 'fullscreen'],
  ['facebook', 'mine', 'exit'],
  ['instant', 'game', 'menu'],
  ['sp_mbga', 'game', 'menu'],
  ['mobile_ok', 'daily', 'exit menu'],
])('on %s, the scene "%s" has the buttons: %s', (source, scene, expected) => {
  quarvel.config = createConfig({ projectName: 'hollowmere', version: '1', source });
  quarvel.environment = new Environment();
  quarvel.environment.setScene(scene);
  const shown = Object.entries(buttons).filter(([, button]) => button.isAvailableAtScene());
  expect(shown.map(([name]) => name).join(' ')).toBe(expected);
});

test('new players can leave every scene but their first level', () => {
  quarvel.config = createConfig({ projectName: 'glyphwater', version: '1' }, 'match3');
  quarvel.user.checkAvailable = () => false;
  const canLeave = (scene: string) => {
    quarvel.environment = new Environment();
    quarvel.environment.setScene(scene);
    return ExitControlButton.isAvailableAtScene();
  };
  expect(['slotmachine', 'bonusworld', 'game'].map(canLeave)).toEqual([true, true, false]);
});

test('exitFullscreen calls back after the page has left full screen', async () => {
  quarvel.config = createConfig({ projectName: 'hollowmere', version: '1', source: 'web_ok' });
  quarvel.environment = new Environment();
  const openDialog = vi.fn();
  FullscreenControlButton.exitFullscreen(openDialog);
  expect(openDialog).toHaveBeenCalledOnce();
  const leave = vi.spyOn(document, 'exitFullscreen').mockResolvedValue();
  vi.spyOn(FullscreenControlButton, 'fullscreenElement').mockReturnValue(document.body);
  FullscreenControlButton.exitFullscreen(openDialog);
  expect([leave.mock.calls.length, openDialog.mock.calls.length]).toEqual([1, 1]);
  await expect.poll(() => openDialog).toHaveBeenCalledTimes(2);
});
