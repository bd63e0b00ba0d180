import { PluginAdsManager } from '../../ads/PluginAdsManager';
import { OKAds } from '../ok/OKAds';
import type { Platform } from '../Platform';
import { MobileOK } from './MobileOK';
import { MobileOKPayments } from './MobileOKPayments';

export const platform: Platform = {
  createSocial: () => new MobileOK(),
  createPayments: () => new MobileOKPayments(),
  createAds: () => new PluginAdsManager(new OKAds()),
};
