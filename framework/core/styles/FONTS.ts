import { COLORS } from './COLORS';
import type { Color } from './Color';
import { DECORATORS } from './DECORATORS';
import type { FontStyle } from './FontStyle';
import { overrideFonts } from './overrideFonts';
import { styleTable } from './styles';

type Look = Omit<FontStyle, 'size' | 'fnt'>;

const { WHITE, COLOR_BROWN, COLOR_WINDOW_TEXT, GUN_PRICE_FONT_COLOR, TOOLTIP_COLOR } = COLORS;
const white = (stroke?: FontStyle['stroke'], shadow?: FontStyle['shadow']): Look => ({ color: WHITE, stroke, shadow });
const plain = (color: Color): Look => ({ color });

/** Creates fonts that differ only in name and size. */
function look(common: Look, sizes: Record<string, number>): Record<string, FontStyle> {
  return Object.fromEntries(Object.entries(sizes).map(([name, size]) => [name, { size, ...common }]));
}

/** The fonts of all texts. A component adds its own ones with `addFonts`. */
export const FONTS: Record<string, FontStyle> = overrideFonts(styleTable('FONTS', {}), {
  ...look(white(DECORATORS.IMAGE_FONT_STROKE), {
    FBLOGINORINVITE_TEXT: 28,
    SUBSCRIPTION_BUTTON_TEXT: 60,
    TEXT: 40,
    SMALL_TEXT: 30,
    MISSIONS_TEXT: 30,
    SUBSCRIBE_BUTTON_TEXT: 50,
    HERO_UPGRADE: 34,
    INFO_EXP_TEXT: 37,
    WHITE_TEXT: 40,
    DAILY_TASKS_LEVEL_TEXT: 35,
    DAILY_TASK_BUTTON_TEXT: 46,
    PIGGY_BANK_AMOUNT_TEXT: 44,
    BIG_BUTTON_TEXT: 70,
    BREAKVIEW_AMOUNT_TEXT: 30,
    WHITE_TITLE_TEXT: 60,
    LEVEL_TUTORIAL_TEXT: 30,
  }),
  ...look(
    { ...white(DECORATORS.IMAGE_FONT_STROKE), name: 'default' },
    { SMALL_WHITE_TEXT: 30, TREASURE_SEARCH_PROGRESS_BAR_TEXT: 35 },
  ),
  ...look(white(DECORATORS.BUTTON_TEXT_STROKE, DECORATORS.BUTTON_TEXT_SHADOW), {
    BUTTON_TEXT: 40,
    SUBSCRIPTION_OFFERS_MAIN_TEXT: 44,
    SUBSCRIPTION_OFFERS_TEXT: 16,
    TOURNAMENTSTORY_OFFERS_MAIN_TEXT: 38,
    TOURNAMENTSTORY_OFFERS_TEXT: 16,
    TOURNAMENTSTORY_ARROW_TEXT: 32,
    BUTTON_SMALL_TEXT: 30,
    GAME_REWARD_BUTTON_TEXT: 36,
  }),
  ...look(white(undefined, DECORATORS.WHITE_TEXT_SHADOW), { VICTORY_TEXT: 56 }),
  ...look(white(), {
    MISSION_RULES_BUTTON_TEXT: 64,
    SUBSCRIPTION_BUTTON_SMALL_TEXT: 30,
    TOURNAMENTSTORY_BUTTON_TEXT: 40,
    SWITCH_BUTTON_ON: 38,
    TABS_TEXT: 40,
  }),
  ...look(white(DECORATORS.REWARDS_TEXT_STROKE), { REWARDS_TEXT: 30 }),
  ...look(white(DECORATORS.DAILY_TOURNAMENT_TITLE_STROKE), { DAILY_TOURNAMENT_TITLE_TEXT: 55 }),
  ...look(white(DECORATORS.TILE_SHOP_WINDOW_STROKE), { TILE_SHOP_WINDOW_TEXT: 35 }),
  ...look(white(undefined, DECORATORS.TILE_SHOP_WINDOW_TITLE_SHADOW), { TILE_SHOP_WINDOW_TITLE_TEXT: 85 }),
  ...look(plain(COLOR_BROWN), {
    WINDOW_TITLE_TEXT: 70,
    SMALL_TEXT_BROWN: 30,
    WINDOW_TEXT: 40,
    DAILY_TASK_BOOSTER_AMOUNT_TEXT: 60,
    WINDOW_SMALL_TEXT: 30,
    SUBSCRIBE_CTA_TITLE: 36,
    SUBSCRIBE_CTA_TEXT: 36,
    SUBSCRIBE_TITLE_TEXT: 70,
    SUBSCRIBE_TERMS_BUTTIONS_TEXT: 24,
    SUBSCRIPTION_MAIN_TEXT: 25,
    EPISODE_TITLE_TEXT: 40,
    FORCE_MESSAGE_TEXT: 40,
  }),
  ...look(plain(COLOR_WINDOW_TEXT), { SUBSCRIPTION_REWARD_READY_TEXT: 34, HERO_STATS_VALUE: 30 }),
  ...look(plain(GUN_PRICE_FONT_COLOR), { GUN_PRICE_TEXT: 40, SUBSCRIPTION_BUTTON_ADDITIONAL_TEXT: 18 }),
  ...look(plain(TOOLTIP_COLOR), { TOOLTIP_TEXT: 40, TOOLTIP_FONT: 40 }),
  ...look(plain(COLORS.COLOR_GRAY), { SUBSCRIBE_TERMS_TEXT: 22 }),
  ...look(plain(COLORS.COLOR_VERY_DARK_GRAY), { SUBSCRIBE_FEATURE_TEXT: 36 }),
  ...look(plain(COLORS.COLOR_RED), { SMALL_TEXT_ERROR: 30 }),
  ...look(plain(COLORS.COLOR_SWITCH_BUTTON_OFF), { SWITCH_BUTTON_OFF: 24 }),
  ...look(plain(COLORS.BLACK), { PACK_WINDOW_TEXT: 35 }),
  ...look(plain(COLORS.DAILY_TOURNAMENT_TIMER), { DAILY_TOURNAMENT_TEXT: 40 }),
  ...look({ color: COLORS.HERO_STATS_UPGRADE, stroke: DECORATORS.IMAGE_FONT_STROKE }, { HERO_STATS_UPGRADE_VALUE: 30 }),
  ...look({ name: 'default' }, { VICTORY_CHEST_TEXT: 50, LIVES_AMOUNT_TEXT: 40, DAILY_TASK_PROGRESS_FONT: 35 }),
  SHARE_BUTTON_REWARD_TEXT: {},
});
