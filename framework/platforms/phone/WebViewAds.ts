import type { AdvertType } from '../../ads/RewardedAdsManager';
import { askApp } from '../../core/platform/askApp';
import { isInsideIosApp, nativeBridges } from '../../core/platform/nativeBridges';
import { webkitMessage } from '../../core/platform/webkitMessage';
import { quarvel } from '../../quarvel';
import { NativeAds } from './NativeAds';

const MICRO = 1_000_000;

/** Adverts of AdMob in the phone app. */
export class WebViewAds extends NativeAds {
  static isAppropriate(): boolean {
    return Boolean(nativeBridges.AdMobPlugin) || isInsideIosApp();
  }

  /** Only the iOS app has to be asked to start the SDK. */
  override async init(): Promise<void> {
    if (!isInsideIosApp()) return;
    await new Promise<void>((resolve) => {
      this.whenInitialized = resolve;
      webkitMessage('adMob', { action: 'init' });
    });
  }

  protected override requestAdvert(name: AdvertType): void {
    if (isInsideIosApp()) webkitMessage('adMob', { action: 'cache', name });
    else askApp(({ AdMobPlugin }) => AdMobPlugin!.cache(name));
  }

  protected override openAdvert(name: AdvertType): void {
    if (isInsideIosApp()) webkitMessage('adMob', { action: 'show', name });
    else askApp(({ AdMobPlugin }) => AdMobPlugin!.show(name));
  }

  /** Called by the app with our income from an advert, in millionths of the currency. */
  onPaidEvent(value: number, currency = 'USD'): void {
    quarvel.eventLogger.logEvent(`ad_paid_${currency}`, { amount: Math.round((value / MICRO) * 1000) / 1000 });
  }
}
