import { type Node, Sprite } from '../../../engine';
import { FONTS } from '../../core/styles/FONTS';
import { TOP_TO_BOTTOM } from '../../ui/layout/arrangeWithMargins';
import { Layout } from '../../ui/layout/Layout';
import { generateOnlyText } from '../../ui/text/generateOnlyText';

/** Creates a badge with two short lines. */
export function createSaleBadge(bundle: string, lines: readonly string[], textWidth: number): Node {
  const badge = new Sprite(`@${bundle}#frame#badge_png`);
  const labels = lines.map((line) => {
    const label = generateOnlyText(line, FONTS.SALE_BADGE!);
    label.fitTo(textWidth);
    return label;
  });
  const text = new Layout(labels, { direction: TOP_TO_BOTTOM });
  text.rotation = -10;
  badge.put(text);
  return badge;
}
