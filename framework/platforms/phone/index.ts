import { PluginAdsManager } from '../../ads/PluginAdsManager';
import { findSource } from '../../core/platform/sources';
import { NoPayments } from '../NoPayments';
import type { Platform } from '../Platform';
import { AndroidSocial } from './AndroidSocial';
import { AppleSocial } from './AppleSocial';
import { IAPWebViewPayments } from './IAPWebViewPayments';
import { createPhoneFacebook, SelectSocial } from './SelectSocial';
import { WebViewAds } from './WebViewAds';

export const platform: Platform = {
  /** On phones without another account there is nothing to choose. */
  createSocial: () =>
    AndroidSocial.isAvailable() || AppleSocial.isAvailable() ? new SelectSocial() : createPhoneFacebook(),
  createPayments: () => (IAPWebViewPayments.isAppropriate() ? new IAPWebViewPayments() : new NoPayments()),
  createAds: () =>
    !findSource().noAds && WebViewAds.isAppropriate() ? new PluginAdsManager(new WebViewAds()) : undefined,
};
