import type { RewardedAdsManager } from '../ads/RewardedAdsManager';
import type { Social } from '../social/Social';
import type { Payments } from '../store/Payments';

/**
 * Everything the game needs from one platform: a portal, or an app on phones. Each has a folder beside this file,
 * which is loaded only for its players. `core/platform/sources.ts` maps sources to folders and lists what each platform
 * lacks; addresses and ids come with the build, in `quarvel.config`.
 */
export interface Platform {
  /** Login, friends and suffix of the storage keys. Missing where nobody can log in. */
  createSocial?(): Social;
  /** Missing where nothing can be bought. */
  createPayments?(): Payments;
  /** Missing where no adverts are shown. */
  createAds?(): RewardedAdsManager | undefined;
}
