import type { AdsPlugin, AdvertEvents } from '../../ads/AdsPlugin';
import type { AdsRules } from '../../ads/adsRules';
import type { AdvertType } from '../../ads/RewardedAdsManager';
import { throwAsync } from '../../core/errors/throwAsync';
import { noop } from '../../core/noop';
import { quarvel } from '../../quarvel';
import { whenSocialStarted } from '../whenSocialStarted';
import type { Plinga } from './Plinga';

interface Sdk {
  preloadAd(type: AdvertType): Promise<unknown>;
  showAd(type: AdvertType): Promise<unknown>;
}

/** Adverts of the Plinga portal, the game's only income there: every player gets both types. */
export class PlingaAds implements AdsPlugin {
  readonly paysWhileShown = true;
  readonly rules: Partial<AdsRules> = {
    ACTIVE_ADS: ['rewarded', 'interstitial'],
    AVAILABLE: { episode: 0, level: 0 },
    INTERSTITIAL_AVAILABLE: { episode: 0, level: 0 },
    INTERSTITIAL_PROB: [1],
    INTERSTITIAL_REWARD_INTERVAL: '0 seconds',
    INTERSTITIAL_INTERVAL: '5 minutes',
  };

  private get sdk(): Sdk | undefined {
    return (globalThis as { gdsdk?: Sdk }).gdsdk;
  }

  async init(): Promise<void> {
    await whenSocialStarted('plingaads');
    if (!this.sdk?.preloadAd || !this.sdk.showAd) throw new Error('the SDK has no adverts');
  }

  /** The SDK rejects when there is no advert at the moment. */
  async load(type: AdvertType): Promise<boolean> {
    try {
      await this.call('preloadAd', type);
      return true;
    } catch (error) {
      console.log(`PlingaAds: no ${type} advert`, error);
      return false;
    }
  }

  /** Reports exceptions of the SDK, unlike its rejections: those mean that there is no advert. */
  private call(method: keyof Sdk, type: AdvertType): Promise<unknown> {
    try {
      return this.sdk![method](type);
    } catch (error) {
      throwAsync(`Error gdsdk.${method}`, error as Error);
      return Promise.reject(error);
    }
  }

  /** The SDK goes on reporting events after the end, such as a completed queue after a closed advert. */
  show(type: AdvertType, { onStart, onReward }: AdvertEvents): Promise<void> {
    const portal = quarvel.social as Plinga;
    return new Promise((resolve, reject) => {
      const end = () => {
        portal.eventListener = noop;
        resolve();
      };
      const reactions: Record<string, () => void> = {
        STARTED: onStart,
        USER_CLOSE: end,
        SKIPPED: end,
        ALL_ADS_COMPLETED: () => {
          onReward();
          end();
        },
      };
      portal.eventListener = ({ name }) => reactions[name]?.();
      onStart();
      this.call('showAd', type).catch(reject);
    });
  }
}
