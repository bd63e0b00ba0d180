import { PluginAdsManager } from '../../ads/PluginAdsManager';
import type { Platform } from '../Platform';
import { Instant } from './Instant';
import { InstantAds } from './InstantAds';

export const platform: Platform = {
  createSocial: () => new Instant(),
  createAds: () => new PluginAdsManager(new InstantAds()),
};
