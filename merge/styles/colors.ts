import { Color } from '../../framework/core/styles/Color';

/** The colours in which this game differs. Fonts and decorations that use them follow. */
export const colors = {
  GREEN: new Color(123, 194, 63),
  COLOR_RED: new Color(255, 74, 74),
  /** The selected tab is of paper, the others are of wood. */
  TAB_TEXT_COLOR: new Color(121, 75, 57),
  DISABLED_TAB_TEXT_COLOR: new Color(255, 243, 214),
  COLOR_BONUS: new Color(85, 181, 44),
  TITLE_COLOR_YELLOW: new Color(134, 56, 10),
  TITLE_SHADOW: new Color(255, 251, 126),
  /** The outline of texts on the red ribbon. */
  RIBBON_STROKE_COLOR: new Color(142, 29, 51),
  /** The rim of the drawn digits, for words that stand beside them. */
  DIGIT_RIM_COLOR: new Color(39, 48, 79),
  SHOP_STROKE_COLOR: new Color(90, 52, 28, 180),
  SHOP_SHADOW_COLOR: new Color(60, 30, 10, 120),
};
