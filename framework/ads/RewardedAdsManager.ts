import type { AvailabilityRule } from '../data/checkAvailable';
import { quarvel } from '../quarvel';

export type AdvertType = 'rewarded' | 'interstitial';

/** Stand-in for builds without adverts: none is available, and asking for one shows a notice. */
export class RewardedAdsManager {
  /** False in builds without adverts. Check it before adding listeners. */
  readonly IsEnabled: boolean = false;
  /** Called when an advert has loaded, and after one was shown. */
  readonly onLoadListeners: Record<string, () => void> = {};
  /** Players from this level on are offered adverts. */
  readonly AVAILABLE: AvailabilityRule = { episode: 0, level: 2 };

  init(): void {}

  isAvailable(_type: AdvertType): boolean {
    return false;
  }

  canCache(_type: AdvertType): boolean {
    return false;
  }

  /** `onWatched` grants the reward; here it is never called. */
  playRewarded(_onWatched: () => void): void {
    quarvel.notification.create('messages:AdsUnavailable');
  }

  loadAndPlay(onWatched: () => void): void {
    this.playRewarded(onWatched);
  }

  showInterstitial(): void {}
}
