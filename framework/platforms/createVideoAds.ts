import { PluginAdsManager } from '../ads/PluginAdsManager';
import { VideoAds } from './VideoAds';

export const createVideoAds = () => new PluginAdsManager(new VideoAds());
