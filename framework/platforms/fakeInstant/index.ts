import { PluginAdsManager } from '../../ads/PluginAdsManager';
import { FakePayments } from '../FakePayments';
import type { Platform } from '../Platform';
import { VideoAds } from '../VideoAds';
import { FakeInstant } from './FakeInstant';

export const platform: Platform = {
  createSocial: () => new FakeInstant(),
  createPayments: () => new FakePayments(),
  createAds: () => new PluginAdsManager(new VideoAds()),
};
