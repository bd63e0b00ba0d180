import type { AvailabilityRule } from '../data/checkAvailable';
import type { AdvertType } from './RewardedAdsManager';

/** Rules that decide which players see adverts, and how often. */
export interface AdsRules {
  /** Types that are loaded and shown. */
  ACTIVE_ADS: readonly AdvertType[];
  /** Progress from which any advert is shown. */
  AVAILABLE: AvailabilityRule;
  INTERSTITIAL_AVAILABLE: AvailabilityRule;
  /** Probability of an interstitial by the player's episode; the last one counts for all later episodes. */
  INTERSTITIAL_PROB: readonly number[];
  /** Time without interstitials after a rewarded advert. */
  INTERSTITIAL_REWARD_INTERVAL: string;
  /** Minimum time between two interstitials. */
  INTERSTITIAL_INTERVAL: string;
}

const common: AdsRules = {
  ACTIVE_ADS: ['rewarded'],
  AVAILABLE: { episode: 0, level: 10 },
  INTERSTITIAL_AVAILABLE: { episode: 1, level: 10 },
  INTERSTITIAL_PROB: [0, 0, 0.3, 0.3, 0.5, 0.5, 0.7, 1],
  INTERSTITIAL_REWARD_INTERVAL: '3 day',
  INTERSTITIAL_INTERVAL: '10 minutes',
};

const byGameType: Record<string, Partial<AdsRules>> = {
  match3: { AVAILABLE: { episode: 1, level: 0 }, INTERSTITIAL_PROB: [0, 0, 0, 0, 0.3, 0.5, 0.5, 0.7, 1] },
  merge: {
    AVAILABLE: { episode: 0, level: 2 },
    INTERSTITIAL_AVAILABLE: { episode: 0, level: 5 },
    INTERSTITIAL_PROB: [1],
  },
};

/** Returns the rules of a game type, with the exceptions of the platform. */
export function createAdsRules(gameType = '', exceptions: Partial<AdsRules> = {}): AdsRules {
  return { ...common, ...byGameType[gameType], ...exceptions };
}
