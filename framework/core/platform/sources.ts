import { quarvel } from '../../quarvel';
import type { ProjectName } from '../config/projects';

/** Features that a platform lacks or changes. `Flags` has a field for each, because some change during the game. */
export const switches = [
  'norest', // No game server.
  'noLogEvents',
  'noviral', // No invitations and no requests among friends.
  'noshares',
  'nologin',
  'nocommunity',
  'doubleRewards', // The reward window shows and pays twice the amounts.
  'videoAdsMainMonetization',
  'nofirebase',
  'noadjust',
  'nofacebookevents',
  'nosocial',
  'softCurrencyRealProduct', // Products for soft currency cost money.
] as const;

/** Everything in which a platform differs from others. */
export interface Source {
  /** Folder in `framework/platforms/` with the platform's adapter. Missing where there is no platform. */
  adapter?: string;
  /** The adapter's replacement on localhost, where the platform's SDK doesn't work. */
  localAdapter?: string;
  /** The platform sells in a sandbox, which works on localhost. */
  hasSandbox?: true;
  /** On localhost, mock adverts replace the platform's own. */
  mockAds?: true;
  /** The replacement is used on our test deployment, too. */
  fakeOnStaging?: true;
  switches?: readonly (typeof switches)[number][];

  // ——— Players ———

  /**
   * Suffix of the storage keys; separates platforms on one device. Never change it after release: players would lose
   * their saves.
   */
  suffix?: string;
  /** The players' probable languages, used when the device doesn't name one. */
  languages?: readonly string[];
  /** Games that ask new players for their language. */
  asksLanguage?: readonly ProjectName[];
  /** Prefix of the player's id in requests for reminders. */
  idPrefix?: string;
  /** Avatar of all players. */
  avatar?: string;
  /** Tells where the URL has the ad or friend that brought the player, if it isn't the parameter "channel". */
  channelFrom?: 'hash' | 'referrer';
  /** Text that explains the login. The game then also asks for it every three days. */
  loginReason?: string;
  /** The platform logs its players in and greets them. */
  silentLogin?: true;
  /** New players aren't logged in at the start. */
  noAutoLogin?: true;

  // ——— The page ———

  /** The page isn't on the game server, so requests need the server's address. */
  otherHost?: true;
  /** The platform always opens the newest version. */
  alwaysNewest?: true;
  /** The images of products lie beside the page, not on the game server. */
  ownImages?: true;
  /** The platform shows the progress of the loading. */
  ownLoading?: true;
  noFullScreen?: true;
  /** The game never fills the screen. */
  smallFrame?: true;
  /** The site resizes the game's frame whenever one of its own bars appears. */
  jumpyFrame?: true;
  /** The platform opens the game on phones only, whatever the user agent says. */
  phonesOnly?: true;
  /** The game itself is an advert: it shows no notices, no wait window and no curtain between scenes. */
  playableAd?: true;

  // ——— Community ———

  /** Key of the network's name in the texts, if it isn't the key of the source. */
  textKey?: string;
  /** Image on the login button: Facebook's when missing, none when false. */
  icon?: string | false;
  /** The like buttons beside the game. */
  likes?: 'facebook' | 'ok';
  /** True or false where the reward for sharing doesn't depend on the player's progress. */
  shareReward?: boolean;
  /** The game has no help page. */
  noHelp?: true;
  /** Players can't write to our support team: no chat at all, or no button for it in the settings. */
  noChat?: true;
  noSupport?: true;
  /** Stored player level from which the merge game offers the chat. */
  chatLevel?: number;
  /** Reminders have a title. */
  pushTitles?: true;
  /** The side scene of a game with buildings is plain. */
  simpleMain?: true;
  /** Games with levels have a level of the day. */
  dailyLevel?: true;

  // ——— Money ———

  /** The app offers adverts that this store's players don't get. */
  noAds?: true;
  /** Value of one unit of the platform's own currency in our statistics. */
  priceCoef?: number;
  /** Phone store whose receipts the game server can check. */
  store?: 'google' | 'apple';
  /** Changes of the catalogue: names of tables in `createCatalogue`. */
  products?: readonly ('appleLimit' | 'steppedPrices' | 'phoneSubscription')[];
  subscription?: {
    games: readonly ProjectName[];
    /** In debug mode, these games can try it, too. */
    debugGames?: readonly ProjectName[];
    /** Apple wants to see the terms and the full prices. The offer starts early, while the store has it. */
    withTerms?: true;
    /** A new subscription doesn't bring the day's reward again. */
    keepsRewardTime?: true;
  };
  /** Source whose subscription this one shares. */
  subscribesAs?: string;
  /** Interval between offers of the subscription. */
  subscriptionInterval?: string;
  /** Interval between adverts in the merge game. */
  advertInterval?: string;
  /** A word stands above the price of a shot in a level. */
  labelsShots?: true;
  /** Images of the lottery among buyers, and of the sale that replaces it on some days. */
  lottery?: string;
  saleDay?: string;
  /** The platform's promotion: in this time, it has gifts for players of some games. */
  promotion?: { id: number; from: string; to: string; games: readonly ProjectName[] };
  /** The platform forbids rewards for opening another game. */
  noPromotionReward?: true;
  /** The platform forbids links to app stores. */
  noStoreLinks?: true;
  /** Players on phones aren't offered the game's app. */
  noAppOffer?: true;
  /** Updates come from the platform's own store or group. */
  ownUpdates?: true;
  /** The ad network that brought the player wants to hear of the installation. */
  reportsInstalls?: true;
}

const noTracking = ['nofirebase', 'noadjust', 'nofacebookevents'] as const;
const alone = ['nosocial', 'nologin', 'noviral'] as const;
const offline = ['norest', 'noLogEvents', 'nocommunity'] as const;

const subscribing = ['hollowmere', 'candlewick', 'gumdrift', 'brothline', 'reedjaw', 'cardmarrow'] as const;
const onFacebook = [...subscribing, 'whiskertumble', 'spellbrook'] as const;
const onOk = [...onFacebook, 'glyphwater', 'laurelrun', 'spotwhistle'] as const;

const network: Source = { noStoreLinks: true, ownUpdates: true };
const vk: Source = {
  ...network,
  suffix: '_VK',
  languages: ['ru'],
  idPrefix: 'vk_',
  textKey: 'vk',
  icon: 'vk_icon',
  silentLogin: true,
  priceCoef: 0.2625,
  saleDay: 'vk_lottery',
  promotion: { id: 9, from: '2021-02-15', to: '2021-02-28', games: ['candlewick'] },
};
const ok: Source = {
  ...network,
  suffix: '_OK',
  languages: ['ru'],
  idPrefix: 'ok_',
  textKey: 'ok',
  icon: 'ok_icon',
  shareReward: true,
  dailyLevel: true,
  priceCoef: 0.25,
  subscriptionInterval: '30 minutes',
  labelsShots: true,
  lottery: 'ok_lottery',
};
const mailRu: Source = {
  ...network,
  suffix: '_MM',
  languages: ['ru'],
  idPrefix: 'mw_',
  icon: 'mm_icon',
  priceCoef: 0.25,
};
const mobage: Source = {
  languages: ['ja'],
  textKey: 'mbga',
  icon: 'mobage_icon',
  noFullScreen: true,
  noHelp: true,
  noChat: true,
};
const yodo1: Source = {
  adapter: 'yodo1',
  suffix: '_nosocial',
  switches: [...alone, ...noTracking, 'noshares', 'videoAdsMainMonetization'],
  noHelp: true,
};

/** All sources of players. */
export const sources: Record<string, Source> = {
  facebook: {
    adapter: 'facebook',
    localAdapter: 'fakeFacebook',
    likes: 'facebook',
    subscription: { games: onFacebook, debugGames: onOk },
  },
  instant: {
    adapter: 'instant',
    localAdapter: 'fakeInstant',
    otherHost: true,
    alwaysNewest: true,
    ownImages: true,
    ownLoading: true,
    noFullScreen: true,
    smallFrame: true,
    shareReward: false,
    noHelp: true,
    chatLevel: 5,
    pushTitles: true,
    noAppOffer: true,
    products: ['steppedPrices'],
    ownUpdates: true,
  },
  web_vk: { ...vk, adapter: 'vk', channelFrom: 'hash' },
  mobile_vk: { ...vk, adapter: 'mobileVk', shareReward: false, simpleMain: true, noPromotionReward: true },
  web_ok: {
    ...ok,
    adapter: 'ok',
    likes: 'ok',
    subscription: { games: onOk, keepsRewardTime: true },
  },
  mobile_ok: {
    ...ok,
    adapter: 'mobileOk',
    phonesOnly: true,
    jumpyFrame: true,
    noFullScreen: true,
    simpleMain: true,
    subscribesAs: 'web_ok',
  },
  web_mm: { ...mailRu, adapter: 'mailRu', channelFrom: 'referrer' },
  mobile_mm: {
    ...mailRu,
    adapter: 'mobileMailRu',
    switches: ['noviral', 'noshares'],
    phonesOnly: true,
    jumpyFrame: true,
    simpleMain: true,
  },
  mbga: { ...mobage, adapter: 'mobage', suffix: '_mbga', switches: ['softCurrencyRealProduct'], otherHost: true },
  sp_mbga: {
    ...mobage,
    adapter: 'spMobage',
    suffix: '_sp_mbga',
    switches: ['noshares', 'softCurrencyRealProduct'],
    phonesOnly: true,
    noAutoLogin: true,
    noAppOffer: true,
  },
  nk: { adapter: 'nk', suffix: '_NK', languages: ['pl'], icon: 'nk_icon', otherHost: true, priceCoef: 0.125 },
  fotostrana: { adapter: 'fotostrana', suffix: '_FS', languages: ['ru'], icon: 'fs_icon', priceCoef: 0.375 },
  draugiem: { adapter: 'draugiem', suffix: '_draugiem', languages: ['lv', 'ru'], icon: 'draugiem_icon' },
  yandex: {
    adapter: 'yandex',
    mockAds: true,
    suffix: '_yandex',
    languages: ['ru'],
    switches: ['noviral', 'noshares'],
    icon: false,
    otherHost: true,
  },
  xsolla: {
    adapter: 'xsolla',
    hasSandbox: true,
    suffix: '_xsolla',
    switches: ['noviral'],
    icon: 'xsolla_icon',
    loginReason: 'messages:XsollaLogin.text',
  },
  plinga: {
    adapter: 'plinga',
    localAdapter: 'fakePlinga',
    fakeOnStaging: true,
    suffix: '_plinga',
    switches: ['nologin', 'noviral', 'nocommunity', 'doubleRewards', 'videoAdsMainMonetization'],
    asksLanguage: ['gumdrift'],
    avatar: '#avatars/game_distribution.png',
    silentLogin: true,
    otherHost: true,
    alwaysNewest: true,
    noHelp: true,
    noSupport: true,
    advertInterval: '5 minutes',
    noStoreLinks: true,
  },
  android: {
    adapter: 'phone',
    switches: ['noshares'],
    otherHost: true,
    store: 'google',
    products: ['phoneSubscription'],
    subscription: { games: [...subscribing, 'laurelrun', 'whiskertumble'] },
    reportsInstalls: true,
  },
  amazon: { noAds: true, adapter: 'phone', switches: ['noshares'], noHelp: true, reportsInstalls: true },
  ios: {
    adapter: 'phone',
    switches: ['noshares'],
    store: 'apple',
    products: ['appleLimit', 'steppedPrices', 'phoneSubscription'],
    subscription: { games: ['hollowmere', 'reedjaw', 'brothline', 'cardmarrow'], withTerms: true },
  },
  ayodo1: yodo1,
  iyodo1: yodo1,
  dorvik: {
    suffix: '_nosocial',
    switches: [...alone, ...offline, 'doubleRewards'],
    otherHost: true,
    alwaysNewest: true,
    noHelp: true,
    noStoreLinks: true,
  },
  vestora: {
    suffix: '_nosocial',
    switches: [...alone, ...offline, ...noTracking, 'noshares', 'doubleRewards'],
    otherHost: true,
    noHelp: true,
    noStoreLinks: true,
  },
  playable: { suffix: '_nosocial', switches: [...alone, ...offline, ...noTracking, 'noshares'], playableAd: true },
};

/** App stores to which the game links, in the order of the links. */
export const appStores = ['ios', 'android', 'amazon'];

/** Returns the row of a source, usually the player's. Unknown sources are pages of our own with Facebook's login. */
export const findSource = (name = quarvel.config.source): Source => sources[name] ?? { adapter: 'facebook' };

/** Returns true when the player's platform lacks or changes this feature. `quarvel.flags` has the current answer. */
export const lacks = (feature: (typeof switches)[number]): boolean => findSource().switches?.includes(feature) ?? false;
