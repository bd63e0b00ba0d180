import { PluginAdsManager } from '../../ads/PluginAdsManager';
import type { Platform } from '../Platform';
import { OK } from './OK';
import { OKAds } from './OKAds';
import { OKPayments } from './OKPayments';

export const platform: Platform = {
  createSocial: () => new OK(),
  createPayments: () => new OKPayments(),
  createAds: () => new PluginAdsManager(new OKAds()),
};
