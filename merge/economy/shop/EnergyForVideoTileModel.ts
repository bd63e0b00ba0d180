import { parseInterval } from '../../../framework/core/time/parseInterval';
import { quarvel } from '../../../framework/quarvel';
import type { TileDescription } from '../../../framework/store/tiles/TileModel';
import { Game } from '../../model/Game';
import { playEffect } from '../../model/playEffect';
import { EnergyTileModel } from './EnergyTileModel';

/** Gives energy for an advert. */
export class EnergyForVideoTileModel extends EnergyTileModel {
  constructor(product: EnergyTileModel['product']) {
    super(product);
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
    return this.hasWaited() ? undefined : 'messages:Claimed';
  }

  override getProductDescription(): TileDescription {
    if (!this.hasWaited()) return { title: 'messages:BuyEnergyProduct.waiting', countdown: this.getNextBuyTime() };
    return { title: this.isAvailable() ? 'messages:EnergyForVideoProduct.description' : 'messages:AdsUnavailable' };
  }

  /** The shop stays open: who has watched one may want another. */
  override buy(): boolean {
    quarvel.rewardedAdsManager.playRewarded(() => {
      const { key, reward } = this.product;
      Game.currentGame!.energyProducts.buyProduct(key);
      quarvel.lives.give(reward);
      quarvel.eventLogger.logEvent('lives_video_shop');
      playEffect('main', 'shop_buy_effect');
      this.onChangeDescription();
    });
    return false;
  }

  /** Where adverts are rare, they come six times as seldom. */
  protected override getTimeout(): number {
    const { timeout } = this.product;
    const { almostNoAds } = quarvel.flags;
    if (timeout) return almostNoAds ? 6 * timeout : timeout;
    return parseInterval(almostNoAds ? '1 hour' : '5 seconds');
  }
}
