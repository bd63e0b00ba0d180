import { quarvel } from '../quarvel';

/** The player lacks gold for what he wants: its shop opens, or a notice says so where there is none to be had. */
export function offerGold(): void {
  const { flags, rewardedAdsManager, notification, metha, windows } = quarvel;
  if (flags.nopayments && (!rewardedAdsManager.IsEnabled || flags.almostNoAds)) {
    notification.create('messages:NotEnoughCoins');
    return;
  }
  const shop = 'HardCurrencyShopWindow';
  if (metha.isFocused()) windows.open(shop);
  else metha.display({ focus: 'ShopWindow', control: 'MenuBarGoldItem', action: metha.showWindow(shop) });
}
