import { calcSource } from './calcSource';

/** Features that a platform lacks or changes. `Flags` has a field for each. */
export const switches = [
  'norest', // No game server.
  'noLogEvents',
  'noviral', // No invitations and no requests among friends.
  'noshares',
  'nologin',
  'nocommunity',
  'doubleRewards', // The reward window gives twice the amounts that it shows.
  'videoAdsMainMonetization',
  'nofirebase',
  'noadjust',
  'nofacebookevents',
  'nosocial',
  'softCurrencyRealProduct', // Products for soft currency cost money.
] as const;

export interface Source {
  /** Folder in `framework/platforms/` with the platform's adapter. Missing where there is no platform. */
  adapter?: string;
  /** The adapter's replacement on localhost, where the platform's SDK doesn't work. */
  localAdapter?: string;
  /**
   * Suffix of the storage keys; separates platforms on one device. Never change it after release: players would lose
   * their saves.
   */
  suffix?: string;
  /** The players' probable languages, used when the device doesn't name one. */
  languages?: string[];
  switches?: readonly (typeof switches)[number][];
}

const noTracking = ['nofirebase', 'noadjust', 'nofacebookevents'] as const;
const alone = ['nosocial', 'nologin', 'noviral'] as const;
const offline = ['norest', 'noLogEvents', 'nocommunity'] as const;

/** All sources of players, with the platform's adapter and features. */
export const sources: Record<string, Source> = {
  facebook: { adapter: 'facebook', localAdapter: 'fakeFacebook' },
  instant: { adapter: 'instant', localAdapter: 'fakeInstant' },
  web_vk: { adapter: 'vk', suffix: '_VK', languages: ['ru'] },
  mobile_vk: { adapter: 'mobileVk', suffix: '_VK', languages: ['ru'] },
  web_ok: { adapter: 'ok', suffix: '_OK', languages: ['ru'] },
  mobile_ok: { adapter: 'mobileOk', suffix: '_OK', languages: ['ru'] },
  web_mm: { adapter: 'mailRu', suffix: '_MM', languages: ['ru'] },
  mobile_mm: { adapter: 'mobileMailRu', suffix: '_MM', languages: ['ru'], switches: ['noviral', 'noshares'] },
  mbga: { adapter: 'mobage', suffix: '_mbga', languages: ['ja'], switches: ['softCurrencyRealProduct'] },
  sp_mbga: {
    adapter: 'spMobage',
    suffix: '_sp_mbga',
    languages: ['ja'],
    switches: ['noshares', 'softCurrencyRealProduct'],
  },
  nk: { adapter: 'nk', suffix: '_NK', languages: ['pl'] },
  fotostrana: { adapter: 'fotostrana', suffix: '_FS', languages: ['ru'] },
  draugiem: { adapter: 'draugiem', suffix: '_draugiem', languages: ['lv', 'ru'] },
  yandex: { adapter: 'yandex', suffix: '_yandex', languages: ['ru'], switches: ['noviral', 'noshares'] },
  xsolla: { adapter: 'xsolla', suffix: '_xsolla', switches: ['noviral'] },
  plinga: {
    adapter: 'plinga',
    localAdapter: 'fakePlinga',
    suffix: '_plinga',
    switches: ['nologin', 'noviral', 'nocommunity', 'doubleRewards', 'videoAdsMainMonetization'],
  },
  android: { adapter: 'phone', switches: ['noshares'] },
  amazon: { adapter: 'phone', switches: ['noshares'] },
  ios: { adapter: 'phone', switches: ['noshares'] },
  ayodo1: {
    adapter: 'yodo1',
    suffix: '_nosocial',
    switches: [...alone, ...noTracking, 'noshares', 'videoAdsMainMonetization'],
  },
  iyodo1: {
    adapter: 'yodo1',
    suffix: '_nosocial',
    switches: [...alone, ...noTracking, 'noshares', 'videoAdsMainMonetization'],
  },
  dorvik: { suffix: '_nosocial', switches: [...alone, ...offline, 'doubleRewards'] },
  vestora: { suffix: '_nosocial', switches: [...alone, ...offline, ...noTracking, 'noshares', 'doubleRewards'] },
  playable: { suffix: '_nosocial', switches: [...alone, ...offline, ...noTracking, 'noshares'] },
};

/** Returns the current source. An unknown one is a page of our own that uses Facebook's login. */
export const findSource = (): Source => sources[calcSource()] ?? { adapter: 'facebook' };

/** Returns true when the current platform lacks or changes this feature. */
export const lacks = (feature: (typeof switches)[number]): boolean => findSource().switches?.includes(feature) ?? false;
