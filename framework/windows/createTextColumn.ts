import type { MessageParameters } from '../core/Messages';
import { FONTS } from '../core/styles/FONTS';
import type { FontStyle } from '../core/styles/FontStyle';
import { TOP_TO_BOTTOM } from '../ui/layout/arrangeWithMargins';
import { Layout } from '../ui/layout/Layout';
import { generateOnlyText } from '../ui/text/generateOnlyText';

export interface TextColumnStyle {
  /** Where the texts break. */
  width: number;
  margin: number;
}

/** Above the texts, and below them for the window's button. */
const PADDING = { top: 30, bottom: 100 };

/** Centred texts, one below the other, for windows that only have something to say. */
export function createTextColumn(
  texts: readonly string[],
  { width, margin }: TextColumnStyle,
  { font = FONTS.WINDOW_TEXT!, parameters }: { font?: FontStyle; parameters?: MessageParameters } = {},
): Layout {
  const labels = texts.map((text) => {
    const label = generateOnlyText(text, font, parameters);
    label.setDimensions(width);
    label.setHorizontalAlignment('center');
    return label;
  });
  return new Layout(labels, { direction: TOP_TO_BOTTOM, margin, padding: PADDING });
}
