import { quarvel } from '../quarvel';

/** The player lacks gold for what he wants: its shop opens, or a notice says so where there is none to be had. */
export function offerGold(): void {
  const { flags, rewardedAdsManager, notification, metha, windows } = quarvel;
  if (flags.nopayments && !rewardedAdsManager.IsEnabled) {
    notification.create('messages:NotEnoughCoins');
    return;
  }
  const open = (next?: () => void) => {
    if (next) metha.onceNoWindowsListener = next;
    windows.open('HardCurrencyShopWindow');
  };
  if (metha.isFocused()) open();
  else metha.display({ focus: 'ShopWindow', control: 'MenuBarGoldItem', action: open });
}
