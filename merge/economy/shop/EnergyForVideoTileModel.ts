/*
 * Gives energy once an ad has been watched, then holds the tile back until its wait has passed.
 * The wait counts from the buy time that `energyProducts` stores under the product's key, so `buy`
 * writes there what `hasWaited` reads later. Payment happens in the callback passed to
 * `playRewarded`, not when `buy` returns.
 */
import { parseInterval } from '../../../framework/core/time/parseInterval';
import { showReward } from '../../../framework/flow/waitingRewards';
import { quarvel } from '../../../framework/quarvel';
import type { TileDescription } from '../../../framework/store/tiles/TileModel';
import { getGame } from '../../model/Game';
import { EnergyTileModel } from './EnergyTileModel';

/** Gives energy for watching an ad. */
export class EnergyForVideoTileModel extends EnergyTileModel {
  constructor(product: EnergyTileModel['product']) {
    super(product);
    // There is one listener for a key, so a newer tile of the same product replaces the listener
    // of an older one.
    quarvel.rewardedAdsManager.onLoadListeners[product.key] = () => this.onChangeDescription();
  }

  override isEnabled(): boolean {
    return quarvel.rewardedAdsManager.IsEnabled;
  }

  override isAvailable(): boolean {
    return this.hasWaited() && quarvel.rewardedAdsManager.isAvailable('rewarded');
  }

  override getCurrentPrice(): string {
    return 'messages:Watch';
  }

  override getPriceIcon(): string {
    return '@shared#frame#adicon_png';
  }

  override getDisabledPrice(): string | undefined {
    // When the wait is over and just the ad is lacking, this stays undefined and the description
    // reports the missing ad.
    return this.hasWaited() ? undefined : 'messages:Claimed';
  }

  override getProductDescription(): TileDescription {
    if (!this.hasWaited()) return { title: 'messages:BuyEnergyProduct.waiting', countdown: this.getNextBuyTime() };
    return { title: this.isAvailable() ? 'messages:EnergyForVideoProduct.description' : 'messages:AdsUnavailable' };
  }

  /** Returns false, which keeps the shop open for the next ad. */
  override buy(): boolean {
    quarvel.rewardedAdsManager.playRewarded(() => {
      const { key, reward: energy } = this.product;
      // Store the buy time before `onChangeDescription`, or the tile would still count as ready
      // when it is refreshed.
      getGame().energyProducts.buyProduct(key);
      quarvel.lives.give(energy);
      quarvel.eventLogger.logEvent('lives_video_shop');
      quarvel.audio.playSound('@main#url#shop_buy_effect');
      this.onChangeDescription();
      showReward('energyRewardWindow', { reward: { energy }, isPaid: true });
    });
    return false;
  }

  /** Returns a wait six times as long where the flag `almostNoAds` is set, and a short one in debug mode. */
  protected override getTimeout(): number {
    const { timeout } = this.product;
    const { debugMode } = quarvel.config;
    const { almostNoAds } = quarvel.flags;
    // A timeout of one hour becomes six hours with the flag, one minute in debug mode and six
    // minutes with both. Without a timeout the wait is 5 seconds, or with the flag one hour, cut
    // to 30 seconds in debug mode.
    if (timeout) return (almostNoAds ? 6 : 1) * (debugMode ? parseInterval('1 minute') : timeout);
    if (!almostNoAds) return parseInterval('5 seconds');
    return parseInterval(debugMode ? '30 seconds' : '1 hour');
  }
}
