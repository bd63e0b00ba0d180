import type { Windows } from '../../ui/window/Windows';

/** For games with tournaments. */
export function registerMissionWindows(windows: Windows): void {
  windows.registerLate('MissionRulesWindow', () => import('./MissionRulesWindow'));
  windows.registerLate('MissionWindow', () => import('./MissionWindow'));
}
