import { PluginAdsManager } from '../../ads/PluginAdsManager';
import type { Platform } from '../Platform';
import { Instant } from './Instant';
import { InstantAds } from './InstantAds';
import { InstantPayments } from './InstantPayments';

export const platform: Platform = {
  createSocial: () => new Instant(),
  createPayments: () => new InstantPayments(),
  createAds: () => new PluginAdsManager(new InstantAds()),
};
