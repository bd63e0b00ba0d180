import type { Catalogue, CatalogueEntry } from '../../../content/pack/catalogue';

const episode = (episodeNo: number | string): CatalogueEntry => ({
  facts: { episodeNo, levelsAmount: 15, hard: [6, 13], tricky: [9], language: 'en', levelPositions: 'levels_1' },
});

/** A season's map, its background, and its levels. */
const listSeason = (name: string): [string, CatalogueEntry][] => [
  [`bonus_world_${name}`, {}],
  [`bonus_world_${name}_background`, {}],
  [`episode_bonus_world_${name}`, { facts: { levelsAmount: 15, hard: [], tricky: [], language: 'en' } }],
];

/** Bundles of the example game, besides those that it shares with the merge game. */
export const catalogue: Catalogue = {
  stones: {},
  actor: {},
  beatfriendwindow: {},
  boosters: {},
  boosters_before: {},
  combo_background: {},
  comics: {},
  exclamations: {},
  finish_episode_0: {},
  finish_episode_1: {},
  finish_episode_window: {},
  game_background: {},
  game_background_hard: {},
  game_background_bonus: {},
  language_en: {},
  // The texts are loaded in all scenes.
  reward_icons: { injectTo: ['language_en'] },
  levelwindows: {},
  toolbar_items: {},
  help_from_friends: {},
  lose_window: {},
  confirmexit_window: {},
  start_episode_window: {},
  victorywindow: {},
  hero: {},
  lantern: {},
  gamemessage: {},
  fireworks: {},
  tournament: {},
  magic_tournament: {},
  rose_tournament: {},
  tile_shop: {},
  tulpan_tournament: {},
  mission_icons: {},
  level: {},
  episodes_resources: {},
  daily_cup: {},
  dailytasks: {},
  treasuresearch: {},
  stickers_collection: {},
  lantern_window: {},
  wardrobe_window: {},
  daily_minigame_window: {},
  slot_machine: {},
  boosters_sale: {},
  favorite_sale: {},
  temp_good_finish_window: {},
  episode_0: episode(0),
  episode_1: episode(1),
  episode_coming_soon: { facts: { hard: [], tricky: [], language: 'en', levelPositions: 'levels_1' } },
  episode_daily_levels: episode('daily_levels'),
  ...Object.fromEntries(['valentines', 'easter', 'summer'].flatMap(listSeason)),
};
