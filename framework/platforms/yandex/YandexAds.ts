import type { AdsPlugin, AdvertEvents } from '../../ads/AdsPlugin';
import type { AdvertType } from '../../ads/RewardedAdsManager';
import { quarvel } from '../../quarvel';
import { whenSocialStarted } from '../whenSocialStarted';
import type { Yandex, YandexSdk } from './Yandex';

/** Rewarded adverts of Yandex Games. */
export class YandexAds implements AdsPlugin {
  private adv!: YandexSdk['adv'];

  async init(): Promise<void> {
    await whenSocialStarted('yandexads');
    const { ysdk } = quarvel.social as Yandex;
    if (!ysdk) throw new Error('the SDK did not start');
    this.adv = ysdk.adv;
  }

  /** The SDK loads its adverts itself. */
  async load(): Promise<boolean> {
    return true;
  }

  show(_type: AdvertType, { onStart: onOpen, onReward: onRewarded }: AdvertEvents): Promise<void> {
    return new Promise((onClose, onError) =>
      this.adv.showRewardedVideo({ callbacks: { onOpen, onRewarded, onClose, onError } }),
    );
  }
}
