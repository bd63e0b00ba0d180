import type { AdsPlugin, AdvertEvents } from '../../ads/AdsPlugin';
import type { AdvertType } from '../../ads/RewardedAdsManager';
import { quarvel } from '../../quarvel';
import { whenSocialStarted } from '../whenSocialStarted';

interface Advert {
  loadAsync(): Promise<void>;
  showAsync(): Promise<void>;
}

interface Sdk {
  getSupportedAPIs(): string[];
  getRewardedVideoAsync(placement: string): Promise<Advert>;
  getInterstitialAdAsync(placement: string): Promise<Advert>;
}

const CANCELLED = 'USER_INPUT';

/** Adverts of Instant Games. */
export class InstantAds implements AdsPlugin {
  private readonly adverts: Partial<Record<AdvertType, Advert>> = {};

  private get sdk(): Sdk {
    return (globalThis as unknown as { FBInstant: Sdk }).FBInstant;
  }

  async init(): Promise<void> {
    await whenSocialStarted('instantads');
    if (!this.sdk.getSupportedAPIs().includes('getRewardedVideoAsync'))
      throw new Error('the app has no rewarded adverts');
  }

  /** The SDK rejects when there is no advert at the moment. */
  async load(type: AdvertType): Promise<boolean> {
    const { sdk } = this;
    const placement = quarvel.config.instantAds?.[type] ?? '';
    try {
      const advert = await (type === 'rewarded'
        ? sdk.getRewardedVideoAsync(placement)
        : sdk.getInterstitialAdAsync(placement));
      await advert.loadAsync();
      this.adverts[type] = advert;
      return true;
    } catch (error) {
      console.log(`InstantAds: no ${type} advert`, error);
      return false;
    }
  }

  async show(type: AdvertType, { onStart, onReward }: AdvertEvents): Promise<void> {
    onStart();
    try {
      await this.adverts[type]!.showAsync();
      onReward();
    } catch (error) {
      // The player has closed the advert.
      if (Object(error).code !== CANCELLED) throw error;
    }
  }
}
