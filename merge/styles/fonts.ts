import { COLORS } from '../../framework/core/styles/COLORS';
import { DECORATORS } from '../../framework/core/styles/DECORATORS';
import type { FontStyle } from '../../framework/core/styles/FontStyle';
import { colors } from './colors';

const { LIGHT_TEXT_STROKE: stroke, LIGHT_TEXT_SHADOW: shadow, IMAGE_FONT_STROKE } = DECORATORS;

/** Light text with an outline, for images and buttons. */
const light = (size: number, more: FontStyle = {}): FontStyle => ({
  size,
  color: COLORS.LIGHT_TEXT_COLOR,
  stroke,
  shadow,
  ...more,
});
/** Brown text for light panels. `nostroke` is the image font without an outline, because only it can be tinted. */
const dark = (size: number): FontStyle => ({ size, color: COLORS.DARK_TEXT_COLOR, name: 'nostroke' });

/** Translucent, so that the outline takes on the button's colour. */
const buttonStroke = { color: COLORS.LIGHT_TEXT_STROKE_COLOR, size: 3 };
const onButton = (size: number, more: FontStyle = {}): FontStyle => light(size, { stroke: buttonStroke, ...more });

/** For light panels and seals: words with the same outline as the image font's digits. */
const likeDigits = (size: number): FontStyle => light(size, { stroke: { color: colors.DIGIT_RIM_COLOR, size: 4 } });

/** Text sizes of all windows. Windows are drawn at one scale, so these sizes look the same in each of them. */
const TEXT = 45;
const SMALL_TEXT = 40;

/** Overrides for the framework's `FONTS`. */
export const fonts: Record<string, FontStyle> = {
  WINDOW_TITLE_TEXT: light(50, { stroke: { color: colors.RIBBON_STROKE_COLOR, size: 4 } }),
  WINDOW_SMALL_TEXT: dark(TEXT),
  WINDOW_TEXT: dark(TEXT),
  WAIT_WINDOW_TEXT: light(50),
  SMALL_TEXT_ERROR: { size: 40, color: COLORS.COLOR_RED },
  FBCONNECT_WINDOW_TEXT: dark(TEXT),
  NEW_VERSION_WINDOW_TEXT: dark(TEXT),
  // Only the support needs it.
  SETTINGS_WINDOW_ID_TEXT: { ...dark(32), color: COLORS.GUN_PRICE_FONT_COLOR },
  LIGHT_TITLE_TEXT: light(50),
  UNIT_PROB: dark(SMALL_TEXT),
  BUTTON_TEXT: onButton(50),
  BIG_BUTTON_TEXT: { ...onButton(70), color: COLORS.WHITE },
  SWITCH_BUTTON_ON: onButton(46),
  SWITCH_BUTTON_OFF: dark(42),
  BUTTON_SMALL_TEXT: onButton(SMALL_TEXT),
  FORCE_MESSAGE_TEXT: dark(45),
  PRICE_BUTTON_TEXT: onButton(60, { name: 'default' }),
  LIGHT_BUTTON_IMAGE_TEXT: light(35, { name: 'default' }),
  LIGHT_TEXT: light(TEXT),
  DARK_TEXT: dark(TEXT),
  LOADING_TEXT: light(45),
  REWARDS_TEXT: dark(TEXT),
  REWARDS_LIST_TEXT: likeDigits(45),
  REWARD_WINDOW_REWARDS_TEXT: likeDigits(50),
  SIDEBAR_ICON_TEXT: dark(42),
  CONFIRM_AND_EXIT_TEXT: dark(TEXT),

  MENUBAR_TEXT: light(53, { name: 'default' }),
  MENUBAR_TIMER_TEXT: light(30, { name: 'default' }),
  MENUBAR_LEVEL_TEXT: light(54, { name: 'default' }),
  NOTIFICATION_TEXT: light(45),
  DIALOGUE_PERSON_TITLE_TEXT: light(44),
  TOOLTIP_TEXT: dark(36),
  TOOLTIP_FONT: dark(36),

  TILE_SHOP_OFFER_TEXT_LARGE: light(62),
  TILE_SHOP_OFFER_TEXT_SMALL: light(SMALL_TEXT),
  SHOP_LARGE_TILE_BUTTON_TEXT: onButton(60),
  SHOP_SMALL_TILE_BUTTON_TEXT: onButton(SMALL_TEXT),
  SHOP_LIVES_PRODUCT_TILE_TITLE: light(60),
  SHOP_LIVES_PRODUCT_TILE_DESCRIPTION_TEXT: dark(43),
  SHOP_LIVES_PRODUCT_TILE_TIMER_TEXT: dark(46),
  TILE_SHOP_BADGE_TEXT: likeDigits(45),
  TILE_SHOP_BADGE_AMOUNT_TEXT: likeDigits(50),
  UNITS_SHOP_AMOUNT_TEXT: light(60),
  UNITS_SHOP_NAME_TEXT: dark(54),
  UNITS_SHOP_LEFT_TEXT: dark(46),
  UNITS_SHOP_CART_TEXT: light(SMALL_TEXT),
  UNITS_SHOP_LINE_TEXT: light(46),
  UNITS_SHOP_TIMER_TEXT: light(48, { name: 'default' }),
  UNITS_SHOP_RESET_TEXT: onButton(46),

  DAILY_TASK_REWARD_FONT: dark(SMALL_TEXT),
  DAILY_TASK_FONT: dark(TEXT),
  DAILY_TASK_PROGRESS_FONT: likeDigits(SMALL_TEXT),
  DAILY_TASK_CTA: dark(TEXT),

  ROW_PLAYER_TEXT: dark(SMALL_TEXT),
  ROW_TEXT: dark(SMALL_TEXT),

  SUBSCRIPTION_BUTTON_ADDITIONAL_TEXT: light(54, { stroke: IMAGE_FONT_STROKE, shadow: undefined }),
  SUBSCRIPTION_MAIN_TEXT: light(56, { stroke: IMAGE_FONT_STROKE, shadow: undefined }),
  SUBSCRIPTION_NOTE_TEXT: light(42, { stroke: IMAGE_FONT_STROKE, shadow: undefined }),
  SUBSCRIPTION_REWARD_READY_TEXT: light(40, { stroke: IMAGE_FONT_STROKE, shadow: undefined }),
  SUBSCRIPTION_TIMER_TEXT: light(48, { stroke: IMAGE_FONT_STROKE, shadow: undefined }),
  TERMS_LINK_TEXT: light(26, { stroke: IMAGE_FONT_STROKE, shadow: undefined }),
  TERMS_TEXT: light(22, { stroke: IMAGE_FONT_STROKE, shadow: undefined }),
};
