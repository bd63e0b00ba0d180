import { PluginAdsManager } from '../../ads/PluginAdsManager';
import { OKAds } from '../ok/OKAds';
import type { Platform } from '../Platform';
import { MobileOK } from './MobileOK';

export const platform: Platform = {
  createSocial: () => new MobileOK(),
  createAds: () => new PluginAdsManager(new OKAds()),
};
