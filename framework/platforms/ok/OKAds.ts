import type { AdsPlugin, AdvertEvents } from '../../ads/AdsPlugin';
import type { AdsRules } from '../../ads/adsRules';
import type { AdvertType } from '../../ads/RewardedAdsManager';
import { isOkApp } from '../../core/platform/isOkApp';
import { FullscreenControlButton } from '../../hud/controlButtons';
import { quarvel } from '../../quarvel';
import { whenSocialStarted } from '../whenSocialStarted';
import type { OK } from './OK';

interface Sdk {
  UI: {
    loadAd(): void;
    showLoadedAd?(): void;
    showAd?(): void;
    isNativeAdSupported?(): boolean;
  };
}

/** Results that say that an advert is ready, not how it went. */
const READY = ['ready', 'ad_prepared'];
const WATCHED = ['complete', 'ad_shown'];

/** Adverts on OK's sites and in its app. */
export class OKAds implements AdsPlugin {
  readonly rules: Partial<AdsRules> = { ACTIVE_ADS: ['rewarded', 'interstitial'] };
  readonly loadAfterPlay = true;

  private get ui(): Sdk['UI'] {
    return (globalThis as unknown as { FAPI: Sdk }).FAPI.UI;
  }

  async init(): Promise<void> {
    await whenSocialStarted('okads');
    const { ui } = this;
    const isSupported = ui.showAd && ui.showLoadedAd && (!isOkApp() || ui.isNativeAdSupported?.());
    if (!isSupported) throw new Error('the SDK has no adverts');
  }

  /** Only rewarded adverts have to be loaded. */
  async load(type: AdvertType): Promise<boolean> {
    if (type === 'rewarded' && !READY.includes(await this.call('loadAd'))) throw new Error('loadAd failed');
    return true;
  }

  async show(type: AdvertType, { onStart, onReward }: AdvertEvents): Promise<void> {
    await new Promise<void>((resolve) => FullscreenControlButton.exitFullscreen(resolve));
    onStart();
    const isRewarded = type === 'rewarded';
    if (WATCHED.includes(await this.call(isRewarded ? 'showLoadedAd' : 'showAd', { untilShown: true }))) onReward();
  }

  /** Calls the SDK and resolves to its result. With `untilShown`, the report that an advert is ready is skipped. */
  private call(method: 'loadAd' | 'showLoadedAd' | 'showAd', { untilShown = false } = {}): Promise<string> {
    const { listeners } = quarvel.social as OK;
    return new Promise((resolve) => {
      const listener = (result: string, data: string) => {
        if (untilShown && READY.includes(data)) listeners[method] = listener;
        else resolve(result === 'error' ? result : data);
      };
      listeners[method] = listener;
      this.ui[method]!();
    });
  }
}
