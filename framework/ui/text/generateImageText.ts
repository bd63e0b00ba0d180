import type { MessageParameters } from '../../core/Messages';
import type { FontStyle } from '../../core/styles/FontStyle';
import { quarvel } from '../../quarvel';
import type { TextValue } from './generateOnlyText';
import { getLocalizedText } from './getLocalizedText';
import { ImageFont } from './ImageFont';

/** Creates a text of letter images. Use it only where all letters are known to exist. */
export function generateImageText(
  text: TextValue,
  font: FontStyle,
  parameters?: MessageParameters,
  options?: { fixedNumberWidth?: boolean },
): ImageFont {
  const string = getLocalizedText(text, parameters);
  if (quarvel.config?.debugMode && !ImageFont.IsApplicable(font, string))
    throw new Error(`Not applicable image font: ${text}`);
  return new ImageFont(string, font, options);
}
