import type { Windows } from '../../ui/window/Windows';

/** For games whose toolbar has the daily gift. */
export function registerBonusWindows(windows: Windows): void {
  windows.registerLate('MiniGameRewardWindow', () => import('./MiniGameRewardWindow'));
  windows.registerLate('MiniGameWindow', () => import('./MiniGameWindow'));
}
