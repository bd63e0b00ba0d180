import type { Windows } from '../../ui/window/Windows';

/** Registers the windows of games with levels. */
export function registerLevelWindows(windows: Windows): void {
  windows.registerLate('LevelStartWindow', () => import('./LevelStartWindow'));
  windows.registerLate('LoseWindow', () => import('./LoseWindow'));
  windows.registerLate('VictoryWindow', () => import('./victory/VictoryWindow'));
}
