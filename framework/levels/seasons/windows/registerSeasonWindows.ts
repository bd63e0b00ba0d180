import type { Windows } from '../../../ui/window/Windows';

/** Registers the windows of collections and other long-running missions. Without them, the missions aren't offered. */
export function registerSeasonWindows(windows: Windows): void {
  windows.registerLate('LanternWindow', () => import('./LanternWindow'));
  windows.registerLate('StickersCollectionWindow', () => import('./StickersCollectionWindow'));
  windows.registerLate('TellWindow', () => import('./TellWindow'));
  windows.registerLate('TreasureSearchWindow', () => import('./TreasureSearchWindow'));
  windows.registerLate('WardrobeReceiveWindow', () => import('./WardrobeReceiveWindow'));
  windows.registerLate('WardrobeRulesWindow', () => import('./WardrobeRulesWindow'));
  windows.registerLate('WardrobeWindow', () => import('./WardrobeWindow'));
}
