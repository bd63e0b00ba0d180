import { COLORS } from '../../framework/core/styles/COLORS';
import { Color } from '../../framework/core/styles/Color';

/** Overrides for the framework's `COLORS`. Fonts and decorators that use a colour change with it. */
export const colors = {
  /** Nearly black in the framework. Here, all texts on light panels have one brown. */
  COLOR_BROWN: COLORS.DARK_TEXT_COLOR,
  GREEN: new Color(123, 194, 63),
  COLOR_RED: new Color(255, 74, 74),
  /** The selected tab is light, the others are dark. */
  TAB_TEXT_COLOR: new Color(121, 75, 57),
  DISABLED_TAB_TEXT_COLOR: new Color(255, 243, 214),
  /** Text outline on the red title ribbon. */
  RIBBON_STROKE_COLOR: new Color(142, 29, 51),
  /** Same outline as the image font's digits, for words beside them. */
  DIGIT_RIM_COLOR: new Color(39, 48, 79),
};
