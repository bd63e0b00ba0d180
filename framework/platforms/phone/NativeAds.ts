import type { AdsPlugin, AdvertEvents } from '../../ads/AdsPlugin';
import type { AdvertType } from '../../ads/RewardedAdsManager';
import { noop } from '../../core/noop';

interface Pending {
  resolve(): void;
  reject(error: Error): void;
}

/** Adverts of an SDK inside the phone app, which reports all events by calling methods of this object. */
export abstract class NativeAds implements AdsPlugin {
  readonly paysWhileShown = true;
  protected whenInitialized: () => void = noop;
  private readonly loads: Partial<Record<AdvertType, Pending>> = {};
  private readonly shows: Partial<Record<AdvertType, Pending & AdvertEvents>> = {};

  abstract init(): Promise<void>;

  /** Asks the app to load an advert. */
  protected abstract requestAdvert(type: AdvertType): void;

  /** Asks the app to show the loaded advert. */
  protected abstract openAdvert(type: AdvertType): void;

  async load(type: AdvertType): Promise<boolean> {
    await new Promise<void>((resolve, reject) => {
      this.loads[type] = { resolve, reject };
      this.requestAdvert(type);
    });
    return true;
  }

  show(type: AdvertType, events: AdvertEvents): Promise<void> {
    return new Promise((resolve, reject) => {
      this.shows[type] = { ...events, resolve, reject };
      this.openAdvert(type);
    });
  }

  // ——— Called by the app ———

  onInit(): void {
    this.whenInitialized();
  }

  onAdLoaded(type: AdvertType): void {
    this.loads[type]?.resolve();
  }

  onAdFailedToLoad(type: AdvertType): void {
    this.loads[type]?.reject(new Error('the app reports a failed load'));
  }

  onAdOpened(type: AdvertType): void {
    this.shows[type]?.onStart();
  }

  onAdClosed(type: AdvertType): void {
    this.shows[type]?.resolve();
  }

  onAdLeftApplication(): void {}

  /** May come before or after the end of the advert. */
  onReward(): void {
    this.shows.rewarded?.onReward();
  }
}
