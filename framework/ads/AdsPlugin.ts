import type { AdsRules } from './adsRules';
import type { AdvertType } from './RewardedAdsManager';

/** Events of an advert that is being shown. */
export interface AdvertEvents {
  /** The advert covers the game. */
  onStart(): void;
  /** The player has earned the reward. Further calls are ignored, because some SDKs report it twice. */
  onReward(): void;
}

/**
 * Adverts of one platform's SDK. `PluginAdsManager` decides when they are loaded and shown, and handles sound, rewards
 * and retries.
 */
export interface AdsPlugin {
  /** The platform's exceptions from the rules of the game. */
  readonly rules?: Partial<AdsRules>;
  /** True when the SDK can load an advert only after the previous one has ended. */
  readonly loadAfterPlay?: boolean;
  /** True when rewards are paid while the advert is still visible, and not after it has gone. */
  readonly paysWhileShown?: boolean;

  /** Starts the SDK. Resolves when adverts can be loaded. */
  init(): Promise<void>;

  /** Loads an advert. Resolves to false when there is none at the moment, and rejects after an error. */
  load(type: AdvertType): Promise<boolean>;

  /** Shows the loaded advert. Resolves when it has gone, also without a reward, and rejects when it can't be shown. */
  show(type: AdvertType, events: AdvertEvents): Promise<void>;
}
