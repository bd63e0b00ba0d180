import { PluginAdsManager } from '../../ads/PluginAdsManager';
import type { Platform } from '../Platform';
import { Yodo1Ads } from './Yodo1Ads';

/** Phone apps that live on adverts, without a login. */
export const platform: Platform = {
  createAds: () => (Yodo1Ads.isAppropriate() ? new PluginAdsManager(new Yodo1Ads()) : undefined),
};
