import { PluginAdsManager } from '../../ads/PluginAdsManager';
import type { Platform } from '../Platform';
import { VK } from './VK';
import { VKAds } from './VKAds';
import { VKPayments } from './VKPayments';

export const platform: Platform = {
  createSocial: () => new VK(),
  createPayments: () => new VKPayments(),
  createAds: () => new PluginAdsManager(new VKAds()),
};
