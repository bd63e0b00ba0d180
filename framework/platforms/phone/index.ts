import { PluginAdsManager } from '../../ads/PluginAdsManager';
import { NoPayments } from '../NoPayments';
import type { Platform } from '../Platform';
import { IAPWebViewPayments } from './IAPWebViewPayments';
import { SelectSocial } from './SelectSocial';
import { WebViewAds } from './WebViewAds';

export const platform: Platform = {
  createSocial: () => new SelectSocial(),
  createPayments: () => (IAPWebViewPayments.isAppropriate() ? new IAPWebViewPayments() : new NoPayments()),
  createAds: () => (WebViewAds.isAppropriate() ? new PluginAdsManager(new WebViewAds()) : undefined),
};
