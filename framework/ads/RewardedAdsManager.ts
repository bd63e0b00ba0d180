import type { AvailabilityRule } from '../data/checkAvailable';
import { quarvel } from '../quarvel';

export type AdvertType = 'rewarded' | 'interstitial';

/** One listener for each name; a later one replaces the earlier. */
export type Listeners = Record<string, () => void>;

/** Adverts of the platform. In builds without any, none is available, and asking for one shows a notice. */
export class RewardedAdsManager {
  /** False in builds without adverts. Check it before adding listeners. */
  readonly IsEnabled: boolean = false;
  /** Called when the loading of a rewarded advert has ended, and after one was shown. */
  readonly onLoadListeners: Listeners = {};
  /** Called when an advert has been loaded (1) or has gone (0). */
  readonly onChangeLoaderStateListeners: Record<AdvertType, Record<string, (state: 0 | 1) => void>> = {
    rewarded: {},
    interstitial: {},
  };
  /** Called after each reward for an advert. */
  readonly onRewardListeners: Listeners = {};
  /** Called when an advert covers the game, and when it has gone. */
  readonly onStartPlayListeners: Record<AdvertType, Listeners> = { rewarded: {}, interstitial: {} };
  readonly onEndPlayListeners: Record<AdvertType, Listeners> = { rewarded: {}, interstitial: {} };
  /** Players from this level on are offered adverts. */
  readonly AVAILABLE: AvailabilityRule = { episode: 0, level: 2 };

  init(): void {}

  isAvailable(_type: AdvertType): boolean {
    return false;
  }

  canCache(_type: AdvertType): boolean {
    return false;
  }

  /** Shows a loaded rewarded advert. `onWatched` grants the reward: it is called once, and only after a full view. */
  playRewarded(_onWatched: () => void): void {
    this.warnUnavailable();
  }

  loadAndPlay(onWatched: () => void): void {
    this.playRewarded(onWatched);
  }

  showInterstitial(): void {}

  /** Call it at each touch of the game: an advert over it has gone then, even if the SDK doesn't report that. */
  noteTouch(): void {}

  protected warnUnavailable(): void {
    quarvel.notification.create('messages:AdsUnavailable');
  }
}
