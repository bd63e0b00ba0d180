import type { MessageParameters } from '../../core/Messages';
import type { FontStyle } from '../../core/styles/FontStyle';
import { getSceneSize } from '../scene/getSceneSize';
import { getFontName } from './getFontName';
import { getLocalizedText } from './getLocalizedText';
import { LabelTTF } from './LabelTTF';

export type TextValue = string | number | null | undefined;

/** Creates a text in a font, even where letter images exist. Very long ones are wrapped at the scene's width. */
export function generateOnlyText(text: TextValue, font: FontStyle, parameters?: MessageParameters): LabelTTF {
  const string = getLocalizedText(text, parameters);
  return createLabel(string, font, string.length * (font.size ?? 0) * 0.5 > getSceneSize().width);
}

export function createLabel(text: string, font: FontStyle, isLong: boolean): LabelTTF {
  const label = new LabelTTF(getFontName(font.font));
  if (isLong) {
    label.setDimensions(getSceneSize().width);
    label.isAutoWrapped = true;
  }
  label.setFont(font);
  label.setText(text);
  return label;
}
