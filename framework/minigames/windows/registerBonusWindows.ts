import type { Windows } from '../../ui/window/Windows';

/** Registers the windows of the daily gift. Only games that have it call this. */
export function registerBonusWindows(windows: Windows): void {
  windows.registerLate('MiniGameRewardWindow', () => import('./MiniGameRewardWindow'));
  windows.registerLate('MiniGameWindow', () => import('./MiniGameWindow'));
}
