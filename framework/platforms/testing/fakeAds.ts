import type { AdsPlugin } from '../../ads/AdsPlugin';
import type { AdvertType } from '../../ads/RewardedAdsManager';
import { InstantAds } from '../instant/InstantAds';
import { VKAppAds } from '../mobileVk/VKAppAds';
import { OKAds } from '../ok/OKAds';
import type { NativeAds } from '../phone/NativeAds';
import { WebViewAds } from '../phone/WebViewAds';
import { PlingaAds } from '../plinga/PlingaAds';
import { VKAds } from '../vk/VKAds';
import { YandexAds } from '../yandex/YandexAds';
import { Yodo1Ads } from '../yodo1/Yodo1Ads';
import { reportTwice } from './FakeSdk';

/** How an advert goes. An endless one covers the game and never reports anything more. */
export type Outcome = 'is watched' | 'breaks off' | 'never ends' | 'is missing';

interface FakeAds {
  plugin: AdsPlugin;
  /** Fields of the platform's adapter. */
  social?: object;
  globals?: Record<string, unknown>;
}

const endless = new Promise<never>(() => {});

/** Resolves to `watched` or `brokenOff`, or never. */
async function report<T>(outcome: Outcome, watched: T, brokenOff: () => T): Promise<T> {
  if (outcome === 'never ends') return endless;
  return outcome === 'is watched' ? watched : brokenOff();
}
const fail = () => {
  throw new Error('no advert');
};

/** Shows an advert of an SDK in the phone app. */
function showNative(plugin: NativeAds, outcome: Outcome, type: AdvertType): void {
  if (outcome !== 'is missing') plugin.onAdOpened(type);
  if (outcome === 'is watched') reportTwice(() => plugin.onReward());
  if (outcome !== 'never ends') reportTwice(() => plugin.onAdClosed(type));
}

/** The smallest SDK that each plugin works with. All report their results twice. */
export const fakeAds: Record<string, (outcome: Outcome) => FakeAds> = {
  YandexAds(outcome) {
    const showRewardedVideo = ({ callbacks }: { callbacks: Record<string, () => void> }) => {
      if (outcome === 'is missing') callbacks.onError!();
      else callbacks.onOpen!();
      if (outcome === 'is watched') reportTwice(callbacks.onRewarded!);
      if (outcome !== 'never ends') reportTwice(callbacks.onClose!);
    };
    return { plugin: new YandexAds(), social: { ysdk: { adv: { showRewardedVideo } } } };
  },

  VKAds(outcome) {
    const callbacks: Record<string, () => void> = {};
    const set = (name: string) => (callback: () => void) => {
      callbacks[name] = callback;
    };
    const start = () => {
      if (outcome === 'is watched') reportTwice(callbacks.completed!);
      if (outcome === 'breaks off') reportTwice(callbacks.skipped!);
    };
    const advert = {
      onCompleted: set('completed'),
      onClicked: set('clicked'),
      onSkipped: set('skipped'),
      start,
    };
    const admanInit = (_request: object, onLoaded: (ad: object) => void, onNoAdvert: () => void) =>
      outcome === 'is missing' ? onNoAdvert() : onLoaded(advert);
    return { plugin: new VKAds(), globals: { admanInit } };
  },

  VKAppAds(outcome) {
    const results: Record<string, () => unknown> = {
      VKWebAppInit: () => ({}),
      VKWebAppGetAds: () => ({ type: outcome === 'is missing' ? 'none' : 'promo' }),
      VKWebAppShowNativeAds: () => report(outcome, { result: true }, () => ({ result: false })),
    };
    return { plugin: new VKAppAds(), globals: { vkBridge: { send: async (name: string) => results[name]!() } } };
  },

  InstantAds(outcome) {
    const advert = { loadAsync: async () => {}, showAsync: () => report(outcome, undefined, fail) };
    const getRewardedVideoAsync = async () => (outcome === 'is missing' ? fail() : advert);
    const getSupportedAPIs = () => ['getRewardedVideoAsync'];
    return { plugin: new InstantAds(), globals: { FBInstant: { getSupportedAPIs, getRewardedVideoAsync } } };
  },

  PlingaAds(outcome) {
    const social = { eventListener: (_event: { name: string }) => {} };
    const emit = (...names: string[]) => {
      for (const name of names) social.eventListener({ name });
    };
    const gdsdk = {
      preloadAd: async () => outcome === 'is missing' && fail(),
      async showAd() {
        emit('STARTED');
        if (outcome === 'is watched') emit('ALL_ADS_COMPLETED', 'ALL_ADS_COMPLETED');
        // The SDK ends its queue also after a player has closed the advert.
        if (outcome === 'breaks off') emit('USER_CLOSE', 'ALL_ADS_COMPLETED');
      },
    };
    return { plugin: new PlingaAds(), social, globals: { gdsdk } };
  },

  OKAds(outcome) {
    const listeners: Record<string, (result: string, data: string) => void> = {};
    const answer = (name: string, result: string, data: string) => {
      const listener = listeners[name];
      delete listeners[name];
      listener?.(result, data);
    };
    const UI = {
      loadAd: () => (outcome === 'is missing' ? answer('loadAd', 'error', '') : answer('loadAd', 'ok', 'ready')),
      showLoadedAd() {
        answer('showLoadedAd', 'ok', 'ad_prepared');
        if (outcome === 'is watched') reportTwice(() => answer('showLoadedAd', 'ok', 'ad_shown'));
        if (outcome === 'breaks off') reportTwice(() => answer('showLoadedAd', 'error', 'no_ads'));
      },
      showAd: () => {},
    };
    return { plugin: new OKAds(), social: { listeners }, globals: { FAPI: { UI } } };
  },

  WebViewAds(outcome) {
    const plugin = new WebViewAds();
    const AdMobPlugin = {
      cache: (type: AdvertType) =>
        outcome === 'is missing' ? plugin.onAdFailedToLoad(type) : reportTwice(() => plugin.onAdLoaded(type)),
      show: (type: AdvertType) => showNative(plugin, outcome, type),
    };
    return { plugin, globals: { AdMobPlugin } };
  },

  Yodo1Ads(outcome) {
    const plugin = new Yodo1Ads();
    const Yodo1AdsPlugin = {
      init: () => plugin.onInit(),
      show: (type: AdvertType) => showNative(plugin, outcome, type),
    };
    return { plugin, globals: { Yodo1AdsPlugin } };
  },
};
