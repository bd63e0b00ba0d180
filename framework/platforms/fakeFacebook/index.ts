import { PluginAdsManager } from '../../ads/PluginAdsManager';
import { FakePayments } from '../FakePayments';
import type { Platform } from '../Platform';
import { VideoAds } from '../VideoAds';
import { FakeFacebook } from './FakeFacebook';

export const platform: Platform = {
  createSocial: () => new FakeFacebook(),
  createPayments: () => new FakePayments(),
  createAds: () => new PluginAdsManager(new VideoAds()),
};
