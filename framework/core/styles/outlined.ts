import { COLORS } from './COLORS';
import type { FontStyle } from './FontStyle';

/** White text with an outline: readable on any image. */
export const outlined = (size: number): FontStyle => ({
  size,
  stroke: { color: COLORS.LIGHT_TEXT_STROKE_COLOR, size: 4 },
});
