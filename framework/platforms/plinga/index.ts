import { PluginAdsManager } from '../../ads/PluginAdsManager';
import type { Platform } from '../Platform';
import { Plinga } from './Plinga';
import { PlingaAds } from './PlingaAds';

export const platform: Platform = {
  createSocial: () => new Plinga(),
  createAds: () => new PluginAdsManager(new PlingaAds()),
};
