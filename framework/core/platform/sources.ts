import { calcSource } from './calcSource';

/** What a platform goes without, or what goes differently there. `Flags` holds each as a switch. */
export const switches = [
  'norest', // No game server.
  'noLogEvents',
  'noviral', // No invitations and no requests among friends.
  'noshares',
  'nologin',
  'nocommunity',
  'doubleRewards', // The reward window gives twice what it says.
  'videoAdsMainMonetization',
  'nofirebase',
  'noadjust',
  'nofacebookevents',
  'nosocial',
  'softCurrencyRealProduct', // Things for soft currency cost money.
] as const;

export interface Source {
  /** The folder of `framework/platforms/` that speaks with the platform; missing where the game is on its own. */
  adapter?: string;
  /** What takes its place on a developer's own machine, which the platform doesn't serve. */
  localAdapter?: string;
  /** Keeps the saves of platforms on one device apart. Who changes it loses his players' islands. */
  suffix?: string;
  /** What its players speak when their device doesn't say. */
  languages?: string[];
  switches?: readonly (typeof switches)[number][];
}

const noTracking = ['nofirebase', 'noadjust', 'nofacebookevents'] as const;
const alone = ['nosocial', 'nologin', 'noviral'] as const;
const offline = ['norest', 'noLogEvents', 'nocommunity'] as const;

/** Everywhere that players come from: who speaks with the place, and what it can do. */
export const sources: Record<string, Source> = {
  facebook: { adapter: 'facebook', localAdapter: 'fakeFacebook' },
  instant: { adapter: 'instant', localAdapter: 'fakeInstant' },
  web_vk: { adapter: 'vk', suffix: '_VK', languages: ['ru'] },
  mobile_vk: { adapter: 'mobileVk', suffix: '_VK', languages: ['ru'] },
  web_ok: { adapter: 'ok', suffix: '_OK', languages: ['ru'] },
  mobile_ok: { adapter: 'mobileOk', suffix: '_OK', languages: ['ru'] },
  web_mm: { adapter: 'mailRu', suffix: '_MM', languages: ['ru'] },
  mobile_mm: { adapter: 'mobileMailRu', suffix: '_MM', languages: ['ru'] },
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
  ayodo1: { suffix: '_nosocial', switches: [...alone, ...noTracking, 'noshares', 'videoAdsMainMonetization'] },
  iyodo1: { suffix: '_nosocial', switches: [...alone, ...noTracking, 'noshares', 'videoAdsMainMonetization'] },
  dorvik: { suffix: '_nosocial', switches: [...alone, ...offline, 'doubleRewards'] },
  vestora: { suffix: '_nosocial', switches: [...alone, ...offline, ...noTracking, 'noshares', 'doubleRewards'] },
  playable: { suffix: '_nosocial', switches: [...alone, ...offline, ...noTracking, 'noshares'] },
};

/** The place that this player came from. One that we don't know is a page of ours, where Facebook tells who he is. */
export const findSource = (): Source => sources[calcSource()] ?? { adapter: 'facebook' };

/** Whether the platform that the player came from goes without something, or does it differently. */
export const lacks = (feature: (typeof switches)[number]): boolean => findSource().switches?.includes(feature) ?? false;
