import type { Size } from '../../../engine';
import type { MessageParameters } from '../../core/Messages';
import type { FontStyle } from '../../core/styles/FontStyle';
import { evenLines } from './evenLines';
import { generateOnlyText, type TextValue } from './generateOnlyText';
import type { LabelTTF } from './LabelTTF';

/** Creates a centred text with lines of similar length. It shrinks only if it would be higher than the box. */
export function createParagraph(
  value: TextValue,
  font: FontStyle,
  { width, height = 0 }: Pick<Size, 'width'> & Partial<Size>,
  parameters?: MessageParameters,
): LabelTTF {
  const text = generateOnlyText(value, font, parameters);
  text.setHorizontalAlignment('center');
  text.setDimensions(width);
  text.fitTo(width, height);
  evenLines(text, width);
  return text;
}
