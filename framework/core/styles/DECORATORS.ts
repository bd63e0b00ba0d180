import { COLORS } from './COLORS';
import { Color } from './Color';
import type { Shadow, Stroke } from './FontStyle';
import { styleTable } from './styles';

const stroke = (color: Color, size: number): Stroke => ({ color, size });
const shadow = (color: Color, down: number, blur: number): Shadow => ({
  color,
  direction: { width: 0, height: -down },
  blur,
});

/** Outlines and shadows shared by texts. */
export const DECORATORS = styleTable('DECORATORS', {
  DARK_OLIVE_GREEN_STROKE: stroke(new Color(121, 94, 46), 4),
  WHITE_TEXT_SHADOW: shadow(COLORS.BLACK, 4, 5),
  BROWN_STROKE: stroke(COLORS.COLOR_BROWN_2, 3),
  BUTTON_TEXT_SHADOW: shadow(COLORS.BLACK, 0, 5),
  BUTTON_TEXT_STROKE: stroke(COLORS.BLACK, 2),
  WHITE_TEXT_STROKE: stroke(COLORS.BLACK, 2),
  WINDOW_WHITE_TEXT_STROKE: stroke(COLORS.BLACK, 1),
  REWARDS_TEXT_STROKE: stroke(COLORS.REWARDS_TEXT_STROKE_COLOR, 3),
  DAILY_TOURNAMENT_TITLE_STROKE: stroke(new Color(116, 17, 168), 4),
  TILE_SHOP_WINDOW_STROKE: stroke(new Color(150, 111, 72), 2),
  TILE_SHOP_WINDOW_TITLE_SHADOW: shadow(new Color(112, 109, 109), 4, 0),
  IMAGE_FONT_STROKE: stroke(COLORS.BLACK_STROKE, 1),
  IMAGE_FONT_SHADOW: shadow(COLORS.BLACK, 1, 3),
  TRANSPARENT_BLACK_2PX: stroke(COLORS.BLACK_STROKE, 2),
  LIGHT_TEXT_STROKE: stroke(COLORS.LIGHT_TEXT_STROKE_COLOR, 1),
  LIGHT_TEXT_SHADOW: shadow(COLORS.LIGHT_TEXT_SHADOW_COLOR, 3, 3),
  TITLE_TEXT_SHADOW: shadow(COLORS.TITLE_SHADOW, 2, 1),
});
