import { unitStages } from './unitStages';

/** Names that the game requests from one bundle. */
export interface NeededNames {
  pictures?: string[];
  /** Images in files of their own. */
  images?: string[];
  /** Skeletons, each with the animations that the game plays. */
  skeletons?: Record<string, string[]>;
  sounds?: string[];
  jsons?: string[];
}

const words = (text: string) => text.trim().split(/\s+/);

/** Lists the same animations for several skeletons. */
const each = (names: string, animations: string): Record<string, string[]> =>
  Object.fromEntries(words(names).map((name) => [name, words(animations)]));

const heroes = 'dwarf king bear elf warlock troll knight';
const persons = `worker ${heroes}`;
const suffixed = (names: string, before: string, after = '') =>
  words(names)
    .map((name) => before + name + after)
    .join(' ');

const characters: Record<string, string[]> = {
  ...each(suffixed(heroes, '', '_json'), 'idle dialogue dialogue_smile'),
  ...each('default_json', 'animation idle dialogue'),
  ...each('worker_json', 'idle idle_legs dialogue'),
  ...each(
    'miner_json',
    'idle dialogue_smile dialogue_smile_short dialogue_sad dialogue_sad1 dialogue_fail dialogue_fail1',
  ),
  ...each('seller_json', 'special_offer special_offer_building lottery'),
};

const sideIcons = each(
  `pack_icon_json pack1_icon_json pack2_icon_json premium_icon_json piggy_bank_icon_json energy_feast_icon_json
  coins_feast_icon_json battlepass_icon_json purchase_battlepass_icon_json coins_time_icon_json energy_time_icon_json
  orders_json units_shop_json units_library_json dailytasks_json`,
  'animation',
);

/** Animations of the unit stages that are skeletons; all others play "idle". */
const unitMovements: Record<string, string> = {
  unit_worker5: 'idle idle1 idle2 idle_up jump building jump_back',
  unit_dwarf2: 'idle animation animation2',
  unit_king4: 'animation animation2 animation3',
  unit_bear7: 'idle animation1 animation2',
  unit_elf8: 'idle animation animation2',
  unit_warlock9: 'idle animation animation2',
  unit_troll10: 'idle animation animation2',
  unit_knight11: 'idle animation',
  unit_wands1: 'idle animation animation2 animation3',
  ...Object.fromEntries([2, 3, 4, 5].map((stage) => [`unit_wands${stage}`, 'idle animation'])),
  ...Object.fromEntries(
    ['wood9', 'stone10', 'wagon10', 'bamboo10', 'sapphire11'].map((unit) => [`unit_${unit}`, 'animation animation2']),
  ),
  ...Object.fromEntries(
    ['wood10', 'stone11', 'wagon11', 'bamboo11', 'sapphire12'].map((unit) => [`unit_${unit}`, 'animation']),
  ),
  ...Object.fromEntries(
    ['wood', 'stone', 'wagon', 'bamboo', 'sapphire'].flatMap((kind) =>
      [1, 2, 3].map((stage) => [`unit_${kind}generator${stage}`, 'idle animation']),
    ),
  ),
};

const terrain = words(`green_ground_1 green_ground_2 grounded_bg grow12_corner grow12_both grow12_left grow12_right
  level1_up_corner level1_up_both level2_up_corner level2_up_both level1_down_both level1_down_corner
  level1_down_left_only level1_down_right_only ${['left', 'right']
    .map(
      (side) => `level1_${side}_inner level1_${side}_inner_last level2_${side}_inner level2_${side}_inner_last
      level1_up_${side}_only level1_up_${side}_only_last level2_up_${side}_only level2_up_${side}_only_last
      level1_${side}_corner`,
    )
    .join(' ')}`);

const digitKeys = words(`0 1 2 3 4 5 6 7 8 9 x slash plus minus colon sharp point space asterisk left_square_bracket
  right_square_bracket`);
const steps = (name: string, count: number) => Array.from({ length: count }, (_, step) => `${name}${step}`);

/** All names that the game looks up in its bundles. The packer fails when one is missing. */
export const neededNames: Record<string, NeededNames> = {
  main: {
    pictures: words(`window_close_png window_close_on_png window_inner_bg_png notification_bg_png shop_tab_on
      shop_tab_off select_friend_checkbox goal_done_sign user_avatar default_avatar light_bg_png row_player_png
      row_player_2_png row_you_png levelstart_cup_1 levelstart_cup_2 levelstart_cup_3 tile_bg_png tile_amount_png
      coin_icon chance_bg stop_icon ok_icon_png`),
    skeletons: {
      wait_json: ['idle'],
      no_connection_json: ['animation', 'error', 'news'],
      reward_spine_json: ['animation'],
    },
    sounds: words(`click_effect coins_effect notification_effect window_effect reward_window_effect
      shop_buy_effect collect_coins_effect tab_click_effect transition_close_effect
      transition_open_effect badge_appear_effect background_music_map`),
    jsons: words('share_json friday_schedule quests_data_json'),
  },
  windows: {
    pictures: words(`window_bg_png window_foreground_png window_title_background tab_attention
      lottery_items_dots_png`),
  },
  buttons: {
    pictures: words(`window_button_png window_button_on_png window_button_disabled_png blue_button_png
      blue_button_on_png small_blue_button small_blue_button_on small_green_button small_green_button_on
      small_button_off`),
  },
  buttons_main: {
    pictures: words(`help_button_png help_button_on_png red_button red_button_on scene_exit_button exit_button_icon
      small_green_button small_green_button_on sound_on_png sound_off_png music_on_png music_off_png language_icon_png`),
  },
  avatar: { pictures: words('avatar_frame avatar_frame2') },
  toolbar: { pictures: words('toolbar_attention_icon_png') },
  switch_state_button: { pictures: words('switch_state_button switch_state_2_button') },
  tooltip: { pictures: words('tooltip_bg_png tooltip_arrow_png tooltip_shadow_arrow_png') },
  scrollbar: { pictures: words('scrollbar_png') },
  shared: { pictures: words('adicon_png') },
  reward_icons: {
    pictures: words(`reward_gold_png reward_exp_png reward_coin_png reward_energy_png reward_wand_png
      reward_worker_png life_unlim life_unlim_small stars_png gun_icon checkmark_png checkmark_stroke_png shop_gold_png
      shop_coin_png shop_energy_png gold_small_png stars_small_png reward_exp_small_png cellbooster linebooster
      colorbooster joker_png combo_png moves_png multicolor_png hat pot magnet_small_png dice_small_png
      joker_small_png highlight eye hint hint_icon_png`),
  },
  dialogues: { pictures: words('bg_png dialogue_name arrow_png go_on_png'), skeletons: characters },
  menubar: {
    pictures: words(`coin_png life_png exp_png merge_coin_png merge_wand_png merge_worker_png unlim_png menubar_bg_png
      menubar_progress_bg_png menubar_progress_png menubar_attention_png bar_timer_png
      small_timer_icon_png top_shade premium_sticker plus_button_png plus_button_on_png menubar_help_button_png
      menubar_help_button_on_png`),
  },
  lottery: { pictures: words('lottery_en ok_lottery ok_lottery_10k vk_lottery') },
  sidebar: { pictures: words('icon_bg lock attention_png icon_text_bg caption_bg'), skeletons: sideIcons },
  orderswindow: {
    pictures: words('hero_background hero_selected_background ingredients_icon ingredients_icon_white'),
    skeletons: { island_ground_json: ['animation2'], ow_rewards_highlight_json: ['animation'], sleeper_json: ['idle'] },
  },
  unitslibrarywindow: {
    pictures: words(`${suffixed(heroes, 'icon_')} icon_unknown_hero next_stage_arrow header_plate tab_hero tab_resource
      tab_fruit tab_source tab_chest tab_valuable`),
  },
  repeated_quests: { pictures: words('bonus_merge build_object') },
  startquest: {
    pictures: words('new_quest_badge'),
    skeletons: { finish_quest_json: ['idle'] },
    sounds: words('quest_new_effect quest_completed_effect'),
  },
  bonusworkerwindow: { pictures: words('info_background countdown_background hourglass') },
  subscription_window: {
    pictures: suffixed('worker energy chest amount timer', 'subscription_', '_png').split(' '),
    skeletons: each('subscription_json', 'idle'),
  },
  starter_pack: { skeletons: each('pack_json', '0_start 0_idle 1_start 1_idle 2_start 2_idle') },
  piggybank_window: { skeletons: each('piggy_json', 'piggy_bank piggy_full piggy_help piggy_victory') },
  temp_good_finish_window: { skeletons: each('lives_json', 'no_life idle'), sounds: ['lives_effect'] },
  centerhint: { pictures: words('worker_hint_png') },
  transition: { skeletons: { transition_json: words('open close closed') } },

  finger: { pictures: words('tutorial_hand_png tutorial_click_png') },
  controlbuttons: {
    pictures: words(`menu_icon_png fullscreen_icon_png back_icon_png button_png button_on_png back_button_png
      back_button_on_png`),
  },
  digits: {
    pictures: ['nostroke56', 'default41', 'default56', 'default72'].flatMap((font) =>
      digitKeys.map((key) => `${font}pt_${key}`),
    ),
  },
  discreteprogress: {
    pictures: [
      ...words(`progress_bar_red progress_bar_orange progress_bar_blue progress_white_stroke dp_background
        dp_background_small dp_stroke dp_stroke_small`),
      ...steps('dp_progress_', 4),
      ...steps('dp_progress_', 4).map((name) => `${name}_small`),
    ],
  },

  game: {
    pictures: ['line_png'],
    images: ['particle_texture'],
    skeletons: {
      ...each('coins_reward_json levelup_path_json hint_button_arrow_json rays_json', 'animation'),
      crown_json: words('idle animation'),
      animation: words('keep_going_letsgo 5_moves_left you_win'),
    },
    sounds: words('background_music_game start_game'),
  },
  merge: {
    pictures: words(`stand_ground pickaxe guide_button_png guide_button_on_png upgradable_bar_bg_png upgradable_bar_png
      upgradable_level_png bar_bg_png bar_png hint_background_png`),
    skeletons: {
      ...each(
        `merge_json reward_highlight_json destruction_json appearance_json hint_json bonus_shining_json flickering_json
        change_stage_cloud_json`,
        'animation',
      ),
      ...each('pixels_json', 'animation animation2'),
      ...each('recipe_bubble_down_json recipe_bubble_up_json', 'idle disappearance'),
      ...each(
        'energy_star',
        '1_emergence 1_idle 1_disappearance 2_emergence 2_idle 2_disappearance 3_emergence 3_idle 3_disappearance',
      ),
      ...each('prize_shining_json battle_coin battle_star', 'idle'),
      ...each('specialoffer_helicopter_json', 'appearance disappearance'),
    },
    sounds:
      words(`merge_effect coins_drop_effect spawn_start_effect spawn_landing_effect spawn_fail_effect spawn_beetle_effect
      pixel_spawn_effect pixel_fly_effect unit_desturction_effect prize_view_created_effect new_order_effect
      upgradable_build_effect instantworker_build_effect specialoffer_appearance_effect specialoffer_window_effect
      specialoffer_helicopter_effect specialoffer_buying_effect specialoffer_destruction_effect`),
  },
  flyinghint: { skeletons: each('flying_hint_json', 'appearance idle application') },
  adsbarrel: {
    skeletons: each('adsbarrel_json', 'appearance animation'),
    sounds: words('barrel_appear_sfx'),
  },
  mergeui: {
    pictures: words(`background background_warning pointer pointer2 pointer2_warning small_ok_exclamation
      small_attention_exclamation small_attention_exclamation_disabled timer_icon_png timer_icon_large timer_substrate
      speedup_coins_icon for_opener_window_bg icon_background icon_background_light details_background
      attention_exclamation attention_exclamation_disabled attention_sandglass attention_ok attention_coin`),
    skeletons: { timer_json: words('animation wait') },
  },
  infoview: { pictures: words('dwarf_head instant_dwarf_head timer button_ruby_png button_coin_png') },
  buildable: {
    pictures: ['buildable_exclamation'],
    skeletons: { buildable_below_json: ['animation'], buildable_above_json: words('animation animation_bonus') },
    sounds: words('build_start_effect build_finish_effect'),
  },
  mineable: {
    skeletons: { mining_start_json: words('building chop chop2'), worker_dust_json: ['animation'] },
    sounds: words('mining_start_effect mining_wood_start_effect mining_stone_start_effect mining_wagon_start_effect'),
  },
  collectible: {
    sounds: words('fruit_fly_finish_effect coins_fly_finish_effect wand_fly_finish_effect exp_fly_finish_effect'),
  },
  fruit: { skeletons: each('fruit_growing_json fruit_ready_json fruit_ripe_json', 'animation') },
  castle: { skeletons: { castle_animation_json: words('animation blink ready') } },
  chests: { skeletons: { chest_animation_json: words('stage2 stage3') } },
  shine: { skeletons: { shine_animation_json: ['animation'] } },
  flying: { pictures: words('flying_coin_png flying_energy_png flying_wand_png flying_ruby_png flying_exp_png') },
  fog: {
    pictures: words(`fog_png fog_down_left_png fog_down_right_png fog_up_left_png fog_up_right_png fog_blocker_png
      button_wand_png`),
  },
  ads_map2d: { pictures: ['fog_png'] },
  energyup: { pictures: ['button_energy_png'] },
  gamemessage: { pictures: ['gamemessage_bg_png'] },
  unit_icons: { pictures: words(`${suffixed(heroes, 'small_icon_')} fog_icon_png`) },
  particle: { jsons: words('particles_drag_json particles_spawn_json particles_collect_json') },
  ...Object.fromEntries(
    Object.entries(unitStages).map(([family, { still, living }]) => [
      `unit_${family}`,
      {
        pictures: still,
        skeletons: Object.fromEntries(living.map((name) => [name, words(unitMovements[name] ?? 'idle')])),
      },
    ]),
  ),

  tiles: { pictures: words('water fog2_png'), skeletons: { buy_fog_tile_json: ['animation'] } },
  tiles_green: { pictures: terrain },
  episode_0: { jsons: ['levels'] },

  dialogues_minimal: {
    sounds: ['dialogue_effect'],
    pictures: ['bg_minimal_png'],
    skeletons: each(
      `dialogue_minimal_json ${suffixed(persons, '', '_minimal_json')}`,
      'minimal_showup talk_minimal minimal_hide dialogue idle',
    ),
  },
  levelupwindow: { skeletons: { levelup_json: words('animation idle') }, sounds: ['levelup_effect'] },
  languageswindow: { pictures: words('buttonbg_png buttonbg_on_png buttoncheck_png') },
  chat: {
    pictures: words(`window_bg_png header_png input_png text_box_png white_bubble_png green_bubble_png gift_bg_png
      gift_check_png check_pending_png check_sent_png check_read_png back_icon_png send_on_png send_off_png`),
  },
  ratewindow: { pictures: ['ratewindow_on'] },
  buyfogwindow: { pictures: ['button_block'], skeletons: { island_items_json: ['animation'] } },
  dailytasks: {
    pictures: [
      ...[13, ...Array.from({ length: 14 }, (_, index) => index + 28)].map((task) => `daily_task_icon_${task}_png`),
      ...words(`daily_task_ruby daily_task_coin daily_task_exp row_background icon_background progress_bar
        progress_background checkmark timer_icon timer_background list_shade`),
    ],
  },
  battle_pass: {
    pictures: words(`row_golden row_free level_golden level_free progress_bar progress_background task_point
      task_point_completed clock star coin ticket_panel_golden ticket_panel_free description_background checkmark
      claim_button claim_button_on offer_tile ribbon offer_badge small_tile grid_background lock
      battle_pass_icon_png`),
    skeletons: each('ticket_json purchase_ticket_json', 'animation animation2'),
  },
  guidewindow: {
    pictures: words(`stage_background upper_arrow lower_arrow blue_light yellow_light light_foreground light_drops rays
      lit_tile progress_bar white_arrows white_plus white_up_arrow crystals hand hiring merging_soldiers opened_fog
      worker_building ground prizes coins energy rating energy_plant_chest coins_plant_chest mine_numbers mine_rocks mine_prizes`),
    skeletons: { title_animation_json: words('emergence idle') },
  },
  energylotterywindow: {
    skeletons: {
      energy_lottery_json: ['animation'],
      energy_lottery_icon_json: words('idle idle_crashed close idle_closed crash'),
      energy_lottery_axe_json: words('axe_emergence axe_idle axe_crash1 axe_crash2'),
    },
    sounds: ['open_lot_effect'],
  },
  specialenergyofferwindow: { skeletons: { jinn_lamp_json: ['animation'], jinn_json: ['special_offer'] } },
  slave_missions: {
    pictures: words('coins_animation coin_heap sparkle text_plate title_energy title_coins'),
    skeletons: { jinn_json: ['idle'], energy_animation: ['animation'] },
  },
  energy_feast: {
    pictures: words('pack_energy pack_coins pack_worker'),
    skeletons: {
      ...each('feast_mission_board energy_bug_small energy_bug_medium coins_bug_small coins_bug_medium', 'animation'),
      ...each('energy_bug_big coins_bug_big', 'animation animation2'),
    },
  },
  tile_shop: {
    pictures: words(`energy_for_coins_png energy_lottery_png soft_currency_very_small_png soft_currency_small_png
      soft_currency_medium_png soft_currency_large_png shop_tile_bg_png tile_best_stripe_png tile_best_stripe_png_off
      shop_discount_png shop_discount_png_off small_shop_button small_shop_button_on small_shop_button_off
      shop_timer_icon_png shop_gold_png shop_coin_png shop_energy_png units_shop_line units_shop_timer units_shop_lock
      cart_back cart_front cart_amount energy_for_video_png shop_gold2_png shop_gold3_png heap_gold_png shop_gold4_png
      shop_gold5_png shop_badge_save_png shop_badge_bestseller_png`),
    skeletons: { shop_sparkles_json: ['animation'] },
  },

  missions: { sounds: words('mission_finish_effect sale_window_effect boom_effect cell_collect_effect') },

  battle: {
    pictures: ['foreground'],
    images: ['background'],
    skeletons: each('versus_json victory_json hit_json', 'animation'),
    sounds: words(`battle_background_effect battle_start_effect battle_win_effect battle_attack_effect
      battle_ent_attack_effect`),
  },
  battle_unit_wands: { skeletons: each(suffixed('1 2 3 4 5 6', 'battle_unit_wands'), 'idle run attack cheer') },
  battle_unit_woodsource: { skeletons: each(suffixed('2 4 6', 'battle_unit_woodsource'), 'idle run attack') },
  battle_unit_woodgenerator: { skeletons: each(suffixed('1 2 3', 'battle_unit_woodgenerator'), 'idle run attack') },
  minesweeper: {
    pictures: words(`bucket flag progress_bar progress_background guide_button guide_button_on continue_panel floor
      lantern crystals_pink crystals_blue`),
    images: ['background'],
    skeletons: {
      background_json: ['animation'],
      hoard_json: ['animation'],
      cell_json: words('idle boom bomb bomb_idle'),
      hammer_json: ['animation'],
      victory_json: words('emergence idle'),
    },
    sounds: words(`background_music_mine pickaxe_effect bomb_effect prize_effect miner_good_effect miner_fail_effect
      continue_effect victory_effect`),
  },

  rotate_phone: { images: ['rotate_png'] },
  browser_resources: { images: words('left_bg right_bg') },
  loading_scene_backgrounds: { images: ['background'] },
  language_en: { jsons: words('common_json project_json quests_json') },
};
