import { translations } from '../texts/translations';
import { unitStages } from './unitStages';

/** Properties of a bundle in the manifest, apart from its contents. */
export interface CatalogueEntry {
  /** Makes the bundle virtual, without files: its contents are in these bundles, which are searched in this order. */
  injectTo?: string[];
  /** Additional fields of the manifest entry, which the game reads. */
  facts?: Record<string, unknown>;
  /** Appended to the keys of the images, for bundles that share a sheet and use the same names. */
  suffix?: string;
}

export type Catalogue = Record<string, CatalogueEntry>;

/** All bundles of the merge game. The makers supply their content; a bundle without a maker is empty. */
export const catalogue: Catalogue = {};

const own = (names: string) => {
  for (const name of names.split(/\s+/)) catalogue[name] = {};
};
const virtual = (names: string, ...injectTo: string[]) => {
  for (const name of names.split(/\s+/)) catalogue[name] = { injectTo };
};

own('main game tiles battle battle_pass dailytasks languageswindow buyfogwindow dialogues_minimal energy_feast');
own('adsbarrel ads_map2d flyinghint missions');
own('energylotterywindow guidewindow levelupwindow minesweeper tile_shop slave_missions specialenergyofferwindow');
own(
  'ratewindow rotate_phone browser_resources loading_scene_backgrounds social_buttons store_links chat share_pictures',
);
catalogue.first = { facts: { standsInFor: ['main', 'game'] } };

virtual('avatar bonusworkerwindow buttons_main centerhint dialogues unitslibrarywindow windows', 'main');
virtual('boosters_before hero menubar metha_simple_main openchestwindow orderswindow', 'main');
virtual('repeated_quests request_center reward_icons scrollbar shared slot_machine_rules_window startquest', 'main');
virtual('switch_state_button toolbar tooltip transition', 'main');
virtual('buttons controlbuttons finger sidebar', 'game', 'main');
virtual('buildable castle chests collectible combo_background energyup exclamations flying fog fruit', 'game');
virtual('gamemessage infoview merge mergeui mineable particle shine unit_icons', 'game');
virtual('discreteprogress', 'battle', 'game');
virtual('digits', 'minesweeper', 'battle', 'tile_shop', 'game', 'main');
virtual('lottery', 'tile_shop', 'main');
virtual('battle_unit_wands battle_unit_woodgenerator battle_unit_woodsource', 'battle');
virtual('map_decorators tiles_green', 'tiles');
for (const terrain of ['ice', 'purple', 'sand', 'blue']) {
  catalogue[`tiles_${terrain}`] = { injectTo: ['tiles'], suffix: `_${terrain}` };
}
for (const family of Object.keys(unitStages)) virtual(`unit_${family}`, 'game');

/** Languages of the game; each has a bundle of texts. */
export const languages = ['en', ...Object.keys(translations)].sort();
own(languages.map((language) => `language_${language}`).join(' '));

const island = { width: 80, height: 80 };
catalogue.episode_0 = {
  facts: { episodeNo: 0, levelsAmount: 1, hard: [], tricky: [], mapSize: island, language: 'en' },
};
catalogue.episode_coming_soon = { facts: { hard: [], tricky: [], language: 'en', levelPositions: 'levels_1' } };

// Features that the merge game doesn't use check whether their bundle exists: these exist and are empty.
own('beatfriendwindow bonus_round_window bonus_world_easter bonus_world_summer bonus_world_valentines boosters_sale');
own('confirmexit_window cryptex daily_cup daily_minigame_window easter extrawindow favorite_sale');
own('finish_episode_0 finish_episode_0_ru finish_episode_1 finish_episode_1_ru finish_episode_window fireworks');
own('game_background game_background_hard halloween help_from_friends lantern lantern_window lose_window');
own(
  'magic_tournament piggybank_window slot_machine starter_pack subscription_window temp_good_finish_window valentines victorywindow',
);
own('wardrobe_window world_map xmas');
