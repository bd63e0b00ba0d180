import { PluginAdsManager } from '../../ads/PluginAdsManager';
import type { Platform } from '../Platform';
import { Yandex } from './Yandex';
import { YandexAds } from './YandexAds';
import { YandexPayments } from './YandexPayments';

export const platform: Platform = {
  createSocial: () => new Yandex(),
  createPayments: () => new YandexPayments(),
  createAds: () => new PluginAdsManager(new YandexAds()),
};
