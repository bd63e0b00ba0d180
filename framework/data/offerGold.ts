import { quarvel } from '../quarvel';

/** The player lacks gold for what he wants: its shop opens, or a notice says so where there is none to be had. */
export function offerGold(): void {
  const { flags, rewardedAdsManager, notification, metha } = quarvel;
  if (flags.nopayments && (!rewardedAdsManager.IsEnabled || flags.almostNoAds)) {
    notification.create('messages:NotEnoughCoins');
    return;
  }
  metha.openWindow({ focus: 'ShopWindow', control: 'MenuBarGoldItem' }, 'HardCurrencyShopWindow');
}
