import type { MessageParameters } from '../core/Messages';
import { FONTS } from '../core/styles/FONTS';
import type { FontStyle } from '../core/styles/FontStyle';
import { quarvel } from '../quarvel';
import { TOP_TO_BOTTOM } from '../ui/layout/arrangeWithMargins';
import { Layout } from '../ui/layout/Layout';
import { createPicture, type PictureStyle } from '../ui/spine/createPicture';
import { createParagraph } from '../ui/text/createParagraph';

export interface TextColumnStyle {
  /** Width at which the texts wrap. */
  width: number;
  margin: number;
}

/** Games for lying screens have larger windows. */
export const enlargeForLandscape = ({ width, margin }: TextColumnStyle): TextColumnStyle => {
  const scale = quarvel.config.orientation === 'horizontal' ? 1.4 : 1;
  return { width: scale * width, margin: scale * margin };
};

const PADDING = { top: 30 };

interface TextColumnOptions {
  font?: FontStyle;
  parameters?: MessageParameters;
  /** Stands below the texts. */
  picture?: PictureStyle;
}

/** Creates a column of centred texts for message windows. */
export function createTextColumn(
  texts: readonly string[],
  { width, margin }: TextColumnStyle,
  { font = FONTS.WINDOW_TEXT!, parameters, picture }: TextColumnOptions = {},
): Layout {
  const labels = texts.map((text) => createParagraph(text, font, { width }, parameters));
  return new Layout([...labels, picture && createPicture(picture)], {
    direction: TOP_TO_BOTTOM,
    margin,
    padding: PADDING,
  });
}
