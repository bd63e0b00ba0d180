import type { Windows } from '../../ui/window/Windows';

/** Registers the windows of tournaments. Only games that have any call it. */
export function registerMissionWindows(windows: Windows): void {
  windows.registerLate('MissionRulesWindow', () => import('./MissionRulesWindow'));
  windows.registerLate('MissionWindow', () => import('./MissionWindow'));
}
