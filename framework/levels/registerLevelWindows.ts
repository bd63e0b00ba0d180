import type { Windows } from '../ui/window/Windows';

/** Registers the windows of games with levels. */
export function registerLevelWindows(windows: Windows): void {
  windows.registerLate('LevelStartWindow', () => import('./windows/LevelStartWindow'));
  windows.registerLate('LoseWindow', () => import('./windows/LoseWindow'));
  windows.registerLate('VictoryWindow', () => import('./windows/victory/VictoryWindow'));
}
