/** Special episodes use their type as episode number. */
export const episodeTypes = {
  REGULAR: 'regular',
  BONUSROUNDS: 'bonusrounds',
  EDITOR: 'editor',
  DAILY_LEVELS: 'daily_levels',
  DAILYCUP: 'dailycup',
  BONUS_WORLD: 'bonus_world',
  ADS: 'ads',
  PLAYABLE_ADS: 'playable_ads',
} as const;
