import { PluginAdsManager } from '../../ads/PluginAdsManager';
import type { Platform } from '../Platform';
import { OK } from './OK';
import { OKAds } from './OKAds';

export const platform: Platform = { createSocial: () => new OK(), createAds: () => new PluginAdsManager(new OKAds()) };
