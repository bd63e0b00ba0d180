import type { Node, Size } from '../../engine';
import { FONTS } from '../core/styles/FONTS';
import { styleTable } from '../core/styles/styles';
import { TOP_TO_BOTTOM } from '../ui/layout/arrangeWithMargins';
import { createBox } from '../ui/layout/createBox';
import { fitToBox } from '../ui/layout/fitToBox';
import { Layout } from '../ui/layout/Layout';
import { createPlate } from '../ui/sprites/createPlate';
import { generateOnlyText } from '../ui/text/generateOnlyText';

interface Substrate extends Size {
  image: string;
  padding: number;
  marginX?: number;
  marginY?: number;
}

export const captionStyle = styleTable('SettingsCaption', {
  /** Distance between a caption and the control below it. */
  margin: 20,
  /** A plate for captions that stand beside their controls. It can be moved left by `marginX` and down by `marginY`. */
  substrate: undefined as Substrate | undefined,
});

/** Adds a caption above a row of the settings, or beside it on a common plate. */
export function addCaption(control: Node, text: string): Node {
  const { margin, substrate } = captionStyle;
  if (!substrate) {
    const caption = generateOnlyText(text, FONTS.WINDOW_SMALL_TEXT!);
    return new Layout([caption, control], { direction: TOP_TO_BOTTOM, margin });
  }
  const { image, width, height, padding, marginX = 0, marginY = 0 } = substrate;
  const caption = generateOnlyText(text, FONTS.BUTTON_TEXT!);
  const left = width - control.width - padding;
  fitToBox(caption, { width: left - 2 * padding, height: control.height });
  const row = createBox({ width, height });
  row.put(createPlate(image, { width, height }), { x: -marginX, y: -marginY });
  caption.setPosition(left / 2, height / 2);
  control.setPosition(left + control.width / 2, height / 2);
  for (const node of [caption, control]) row.addChild(node);
  return row;
}
