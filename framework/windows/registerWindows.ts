import type { Windows } from '../ui/window/Windows';
import { ErrorWindow } from './ErrorWindow';
import { LocalStorageDisabledWindow } from './LocalStorageDisabledWindow';
import { NewVersionWindow } from './NewVersionWindow';
import { ReloadWindow } from './ReloadWindow';
import { RestartWindow } from './RestartWindow';
import { WaitWindow } from './WaitWindow';

/** Lets models open the windows of this folder by their names. */
export function registerWindows(windows: Windows): void {
  windows.register('ErrorWindow', ErrorWindow);
  windows.register('LocalStorageDisabledWindow', LocalStorageDisabledWindow);
  windows.register('NewVersionWindow', NewVersionWindow);
  windows.register('ReloadWindow', ReloadWindow);
  windows.register('RestartWindow', RestartWindow);
  windows.register('WaitWindow', WaitWindow);
}
