import { quarvel } from '../quarvel';

/** Called when the player has too little gold. Opens the shop, or shows a notice where no gold is available. */
export function offerGold(): void {
  const { flags, rewardedAdsManager, notification, metha } = quarvel;
  if (flags.nopayments && (!rewardedAdsManager.IsEnabled || flags.almostNoAds)) {
    notification.create('messages:NotEnoughCoins');
    return;
  }
  metha.openWindow({ focus: 'ShopWindow', control: 'MenuBarGoldItem' }, 'HardCurrencyShopWindow');
}
