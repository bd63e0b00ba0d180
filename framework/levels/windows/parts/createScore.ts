import type { Node } from '../../../../engine';
import { addFonts } from '../../../core/styles/addFonts';
import { COLORS } from '../../../core/styles/COLORS';
import { FONTS } from '../../../core/styles/FONTS';
import { quarvel } from '../../../quarvel';
import { TOP_TO_BOTTOM } from '../../../ui/layout/arrangeWithMargins';
import { Layout } from '../../../ui/layout/Layout';
import { generateOnlyText } from '../../../ui/text/generateOnlyText';
import type { Level } from '../../episodes/Level';

addFonts({
  VERY_BIG_TEXT: { size: 80, color: COLORS.COLOR_BROWN },
  WINDOW_BIG_TEXT: { size: 44, color: COLORS.COLOR_BROWN },
});

/** Shows the player's best score of a level. Returns undefined for a level without one. */
export function createScore({ episodeNo, levelNo }: Level): Node | undefined {
  const score = quarvel.userresult.getScoresForLevel(episodeNo, levelNo);
  if (!score) return undefined;
  const caption = generateOnlyText('messages:LevelStartWindow.YourScore', FONTS.WINDOW_BIG_TEXT!);
  return new Layout([caption, generateOnlyText(score, FONTS.VERY_BIG_TEXT!)], { direction: TOP_TO_BOTTOM });
}
