import type { Node } from '../../engine';
import { FONTS } from '../core/styles/FONTS';
import { styleTable } from '../core/styles/styles';
import { TOP_TO_BOTTOM } from '../ui/layout/arrangeWithMargins';
import { createBox } from '../ui/layout/createBox';
import { fitToBox } from '../ui/layout/fitToBox';
import { Layout } from '../ui/layout/Layout';
import { createPlate } from '../ui/sprites/createPlate';
import { generateOnlyText } from '../ui/text/generateOnlyText';

export const captionStyle = styleTable('SettingsCaption', {
  /** Distance between a caption and the control below it. */
  margin: 20,
  /** A plate for captions that stand beside their controls. */
  substrate: undefined as { image: string; width: number; height: number; padding: number } | undefined,
});

/** Adds a caption above a row of the settings, or beside it on a common plate. */
export function addCaption(control: Node, text: string): Node {
  const { margin, substrate } = captionStyle;
  if (!substrate) {
    const caption = generateOnlyText(text, FONTS.WINDOW_SMALL_TEXT!);
    return new Layout([caption, control], { direction: TOP_TO_BOTTOM, margin });
  }
  const { image, width, height, padding } = substrate;
  const caption = generateOnlyText(text, FONTS.BUTTON_TEXT!);
  const left = width - control.width - padding;
  fitToBox(caption, { width: left - 2 * padding, height: control.height });
  const row = createBox({ width, height }, createPlate(image, { width, height }));
  caption.setPosition(left / 2, height / 2);
  control.setPosition(left + control.width / 2, height / 2);
  for (const node of [caption, control]) row.addChild(node);
  return row;
}
