import type { Windows } from '../../framework/ui/window/Windows';

/** Registers the windows of builds that sell something. The others never load them. */
export function registerMergeStoreWindows(windows: Windows): void {
  windows.registerLate('HardCurrencyShopWindow', () => import('./shop/HardCurrencyShopWindow'));
  windows.registerLate('PackWindow', () => import('./offers/PackWindow'));
  windows.registerLate('SubscriptionWindow', () => import('./subscription/MergeSubscriptionWindow'));
  windows.registerLate(
    'SubscriptionRewardWindow',
    () => import('../../framework/store/windows/SubscriptionRewardWindow'),
  );
  windows.registerLate('TempGoodFinishWindow', () => import('../../framework/store/windows/TempGoodFinishWindow'));
}
