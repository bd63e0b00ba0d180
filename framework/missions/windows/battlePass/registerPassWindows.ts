import type { Windows } from '../../../ui/window/Windows';

/** Registers the windows of the battle pass. Its rules window belongs to the game. */
export function registerPassWindows(windows: Windows): void {
  windows.registerLate('BattlePassBuyTicketWindow', () => import('./BattlePassBuyTicketWindow'));
  windows.registerLate('BattlePassLastChanceWindow', () => import('./BattlePassLastChanceWindow'));
  windows.registerLate('BattlePassWindow', () => import('./BattlePassWindow'));
}
