import type { MessageParameters } from '../../core/Messages';
import type { FontStyle } from '../../core/styles/FontStyle';
import { createLabel, type TextValue } from './generateOnlyText';
import { getLocalizedText } from './getLocalizedText';
import { ImageFont } from './ImageFont';
import type { LabelTTF } from './LabelTTF';

const longText = 170;

/**
 * Creates a text of letter images if all its letters exist, else in a font. The default for texts. An empty text gets a
 * font, because any letters may follow. Numbers have such images, which look different from the font: use
 * `generateOnlyText` for a text that changes between numbers and words, and for numbers next to single letters.
 */
export function generateTTFText(
  text: TextValue,
  font: FontStyle,
  parameters?: MessageParameters,
): LabelTTF | ImageFont {
  if (text !== '' && ImageFont.IsApplicable(font, text)) return new ImageFont(text ?? '', font);
  const string = getLocalizedText(text, parameters);
  return createLabel(string, font, string.length > longText);
}
