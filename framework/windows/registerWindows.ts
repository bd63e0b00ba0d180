import { lacks } from '../core/platform/sources';
import { Force } from '../flow/forces/Force';
import type { Windows } from '../ui/window/Windows';
import { ErrorWindow } from './ErrorWindow';
import { LocalStorageDisabledWindow } from './LocalStorageDisabledWindow';
import { NewVersionWindow } from './NewVersionWindow';
import { NoConnectionWindow } from './NoConnectionWindow';
import { ReloadWindow } from './ReloadWindow';
import { RestartWindow } from './RestartWindow';
import { WaitWindow } from './WaitWindow';

/** Registers the framework's windows by name. */
export function registerWindows(windows: Windows): void {
  windows.registerLate('ConfirmExitWindow', () => import('./ConfirmExitWindow'));
  windows.register('ErrorWindow', ErrorWindow);
  windows.register('Force', Force);
  windows.registerLate('LanguagesWindow', () => import('./LanguagesWindow'));
  windows.register('LocalStorageDisabledWindow', LocalStorageDisabledWindow);
  windows.register('NewVersionWindow', NewVersionWindow);
  windows.register('NoConnectionWindow', NoConnectionWindow);
  windows.register('ReloadWindow', ReloadWindow);
  windows.register('RestartWindow', RestartWindow);
  windows.registerLate('RewardWindow', () => import('./reward/RewardWindow'));
  if (!lacks('norest')) windows.registerLate('RateWindow', () => import('./rate/RateWindow'));
  windows.registerLate('SettingsWindow', () => import('./SettingsWindow'));
  windows.register('WaitWindow', WaitWindow);
}
