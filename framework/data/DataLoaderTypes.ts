// Spread in short lists, because the formatter would put each name on a line of its own.
const names = [
  ...['ID', 'HISTORY', 'CLIENT_SESSION', 'USERS_SYNCS', 'SETTINGS', 'DAILY_CHEST', 'FRIENDS', 'INVITABLE_FRIENDS'],
  ...['BONUS_GAME_CHEST', 'TUTORIAL', 'LEVEL_HINTS', 'PRODUCT_VIDEO_PROGRESS', 'GAME_SAVE_FIFO', 'PAYMENTS_HISTORY'],
  ...['PAYMENTS_HISTORY_5_PRICE', 'SALE_MANAGER', 'SALE', 'SERVER_VERSION', 'SESSION_SAVE_KEY'],
  ...['FAKE_FACEBOOK_LOGGING_TIME', 'PROMOTION', 'LOCALIZATION_MANAGER', 'CLIENT_COMPENSATE_PRODUCTS', 'RESULT_FIFO'],
  ...['RESULTS_FIFO', 'LIVES', 'BOOSTERS_COUNTER', 'STAR_CHEST', 'XSOLLA_ACCESS_TOKEN', 'BONUS_EPISODES_PROGRESS'],
  ...['SERVER_FLAGS', 'HELP_FROM_FRIENDS', 'FORCES', 'FREE_BOMB_MOVES', 'TEMP_GOODS', 'SORTER', 'FRIEND_REQUESTS'],
  ...['FAKE_REQUESTS', 'ASKED_LIVES', 'ASKED_STARS', 'BOUNTY', 'PACK', 'DAILY_TASKS', 'BATTLE_PASS', 'WIN_STREAK'],
  ...['LOCAL_PUSHES', 'TOURNAMENT_COMPETITORS', 'TOURNAMENT_PLAYERS', 'TOURNAMENT_RECORD', 'PLAY_SESSION'],
  ...['REWARDED_ADS_MANAGER', 'AD_ICON', 'REWARDED_TOOLBAR', 'SPECIAL_ENERGY_OFFER_LAST_TIME'],
  ...['SPECIAL_OFFER_LAST_TIME', 'SPECIAL_OFFER_LAST_ADS_TIME', 'LEVEL_ATTEMPTS', 'LAST_VIEWED_FRIEND_REQUEST'],
  ...['MISSIONS', 'COMPETITION', 'COMPETITION_PLAYERS', 'COMPETITION_STATISTICS', 'PLACEMENTS', 'PIGGY_BANK'],
  ...['SUBSCRIPTION', 'GUN', 'INSTANT_SHORTCUT_CREATED', 'INSTANT_BOT_CREATED', 'INSTANT_PAYMENTS'],
  ...['WEBVIEW_PAYMENTS', 'HEROES', 'DAILY_CUP', 'DAILY_CUP_RULES', 'MINI_GAME_RECORD', 'INFORMATION', 'SYNC'],
  ...['FRIDAY_SALE', 'LANTERN', 'FARM', 'HOMEFIX', 'DRAUGIEM_AUTH_DATA', 'DAILY_LEVEL', 'KNOCKOUT', 'WEEKLY_CUP'],
  ...['WEEKLY_CUP_TOP', 'COOKIE_JAR', 'RATED', 'APPLE_SOCIAL', 'SIMPLE', 'JACKPOT_LAST_APPEAR_TIME', 'CARD_SKINS'],
  ...['ADMIN_CHART', 'ZOOM', 'UNIT_SAVER_KICKOUTS', 'UNIT_SAVER_AMOUNT', 'CHAT', 'CONSOLE_STREAM_START_TIME'],
  ...['RESET_REPORT', 'MINI_GAME_VISIT', 'OPEN_ORDERS', 'DELIVERIES', 'TAKEN_GIFTS', 'PROGRESS', 'FINISHED_EPISODE'],
] as const;

export type DataLoaderType = (typeof names)[number];

/** Stored keys whose ending differs from the name. */
const irregularEndings: Partial<Record<DataLoaderType, string>> = {
  ID: '',
  DAILY_CHEST: '_periodicBonus',
  PRODUCT_VIDEO_PROGRESS: '_v_p_',
  PAYMENTS_HISTORY: '_my_payments',
  PAYMENTS_HISTORY_5_PRICE: '_my_payments_5_price',
  SESSION_SAVE_KEY: '_session',
  FAKE_REQUESTS: '_fake_request_time',
  WIN_STREAK: '_win_seria',
  REWARDED_ADS_MANAGER: '_rewarded_ads',
  AD_ICON: '_adicon',
  INFORMATION: '_info',
  HOMEFIX: '_home',
};

/** The storage key of each record; filled in when the storage is opened. */
export const DataLoaderTypes = {} as Record<DataLoaderType, string>;

/** Sets all storage keys. Each platform has its own prefix. */
export function nameStorageKeys(prefix: string): void {
  for (const name of names) DataLoaderTypes[name] = prefix + (irregularEndings[name] ?? `_${name.toLowerCase()}`);
}
