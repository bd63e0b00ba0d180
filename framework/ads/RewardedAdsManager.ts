import type { AvailabilityRule } from '../data/checkAvailable';
import { quarvel } from '../quarvel';

export type AdvertType = 'rewarded' | 'interstitial';

/** Answers for a build without adverts: none ever comes, and who asks for one is told so. */
export class RewardedAdsManager {
  /** Ask this before you listen to adverts. */
  readonly IsEnabled: boolean = false;
  /** Called whenever an advert has come, or is over. */
  readonly onLoadListeners: Record<string, () => void> = {};
  /** Who is offered adverts. */
  readonly AVAILABLE: AvailabilityRule = { episode: 0, level: 2 };

  init(): void {}

  isAvailable(_type: AdvertType): boolean {
    return false;
  }

  canCache(_type: AdvertType): boolean {
    return false;
  }

  /** `onWatched` would give the reward. */
  playRewarded(_onWatched: () => void): void {
    quarvel.notification.create('messages:AdsUnavailable');
  }

  loadAndPlay(onWatched: () => void): void {
    this.playRewarded(onWatched);
  }

  showInterstitial(): void {}
}
