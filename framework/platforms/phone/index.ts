import { PluginAdsManager } from '../../ads/PluginAdsManager';
import type { Platform } from '../Platform';
import { SelectSocial } from './SelectSocial';
import { WebViewAds } from './WebViewAds';

export const platform: Platform = {
  createSocial: () => new SelectSocial(),
  createAds: () => (WebViewAds.isAppropriate() ? new PluginAdsManager(new WebViewAds()) : undefined),
};
