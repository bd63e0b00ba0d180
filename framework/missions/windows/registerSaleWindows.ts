import type { Windows } from '../../ui/window/Windows';

/** Registers the windows of sales. Only games that have any call it. */
export function registerSaleWindows(windows: Windows): void {
  windows.registerLate('BoostersSaleWindow', () => import('./BoostersSaleWindow'));
  windows.registerLate('FavoriteSaleWindow', () => import('./FavoriteSaleWindow'));
}
