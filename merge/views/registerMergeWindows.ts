import type { Windows } from '../../framework/ui/window/Windows';
import { OpenChestWindow } from './components/OpenChestWindow';
import { RemoveUnitWindow } from './units/RemoveUnitWindow';

/** The windows of the island, by the names under which its models open them. */
export function registerMergeWindows(windows: Windows): void {
  windows.register('OpenChestWindow', OpenChestWindow);
  windows.register('RemoveUnitWindow', RemoveUnitWindow);
}
