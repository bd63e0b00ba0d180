import { registerSaleWindows } from '../../missions/windows/registerSaleWindows';
import type { Windows } from '../../ui/window/Windows';

/** Registers the offers of games with levels. Builds that sell nothing never load them. */
export function registerLevelStoreWindows(windows: Windows): void {
  registerSaleWindows(windows);
  windows.registerLate('HardCurrencyShopWindow', () => import('./shop/HardCurrencyShopWindow'));
  windows.registerLate('PackWindow', () => import('../../ads/windows/PackWindow'));
  windows.registerLate('PiggyBankRulesWindow', () => import('../../ads/windows/PiggyBankRulesWindow'));
  windows.registerLate('PiggyBankWindow', () => import('../../ads/windows/PiggyBankWindow'));
  windows.registerLate('SubscriptionRewardWindow', () => import('../../store/windows/SubscriptionRewardWindow'));
  windows.registerLate('SubscriptionWindow', () => import('./shop/LevelSubscriptionWindow'));
  windows.registerLate('TempGoodFinishWindow', () => import('../../store/windows/TempGoodFinishWindow'));
}
