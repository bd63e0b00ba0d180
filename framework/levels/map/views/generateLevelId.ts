import type { Node } from '../../../../engine';
import { addFonts } from '../../../core/styles/addFonts';
import { COLORS } from '../../../core/styles/COLORS';
import { FONTS } from '../../../core/styles/FONTS';
import { generateTTFText } from '../../../ui/text/generateTTFText';
import { Level } from '../../episodes/Level';
import { levelViewStyle } from '../levelViewStyle';

const plain = { size: 40, color: COLORS.WHITE, name: 'default' };
addFonts({ LEVEL_TITLE_TEXT: plain, LEVEL_NOT_PASSED_TITLE_TEXT: plain });

/** Writes the level's number on a button. Numbers from 100 and from 1000 on are smaller. */
export function generateLevelId(button: Node, type: Level['type'], number: number): Node {
  const font = findFont(type);
  const label = generateTTFText(number, font);
  const { alternativeSizes: [long = 0.9, longest = 0.8] = [] } = font;
  if (number >= 100) label.setScale(number >= 1000 ? longest : long);
  const { x, y } = levelViewStyle.LevelId;
  button.put(label, { x, y }, 1);
  return label;
}

function findFont(type: Level['type']) {
  if (type === Level.TYPE_NOTPASSED) return FONTS.LEVEL_NOT_PASSED_TITLE_TEXT!;
  return (type === Level.TYPE_CURRENT && FONTS.LEVEL_CURRENT_TITLE_TEXT) || FONTS.LEVEL_TITLE_TEXT!;
}
