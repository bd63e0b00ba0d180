import { PluginAdsManager } from '../../ads/PluginAdsManager';
import type { Platform } from '../Platform';
import { VKAds } from '../vk/VKAds';
import { MobileVk } from './MobileVk';
import { MobileVkPayments } from './MobileVkPayments';
import { VKAppAds } from './VKAppAds';

export const platform: Platform = {
  createSocial: () => new MobileVk(),
  createPayments: () => new MobileVkPayments(),
  createAds: () => new PluginAdsManager(MobileVk.getPlatfrom() === 'html5_mobile' ? new VKAds() : new VKAppAds()),
};
