import type { AdvertType } from '../../ads/RewardedAdsManager';
import { askApp } from '../../core/platform/askApp';
import { isInsideIosApp, nativeBridges } from '../../core/platform/nativeBridges';
import { webkitMessage } from '../../core/platform/webkitMessage';
import { quarvel } from '../../quarvel';
import { NativeAds } from '../phone/NativeAds';

/** Adverts of Yodo1 in the phone app. */
export class Yodo1Ads extends NativeAds {
  static isAppropriate(): boolean {
    return quarvel.config.isNative && (Boolean(nativeBridges.Yodo1AdsPlugin) || isInsideIosApp());
  }

  override init(): Promise<void> {
    const appKey = quarvel.config.yodo1ads?.appKey ?? '';
    return new Promise((resolve) => {
      this.whenInitialized = resolve;
      if (isInsideIosApp()) webkitMessage('yodo1AdsPlugin', { action: 'init', appKey });
      else askApp(({ Yodo1AdsPlugin }) => Yodo1AdsPlugin!.init(appKey));
    });
  }

  /** The SDK loads its adverts itself. */
  protected override requestAdvert(type: AdvertType): void {
    this.onAdLoaded(type);
  }

  protected override openAdvert(name: AdvertType): void {
    if (isInsideIosApp()) webkitMessage('yodo1AdsPlugin', { action: 'show', name });
    else askApp(({ Yodo1AdsPlugin }) => Yodo1AdsPlugin!.show(name));
  }
}
