import type { ByMode, Point, Size } from '../../../../engine';
import { addFonts } from '../../../core/styles/addFonts';
import { COLORS } from '../../../core/styles/COLORS';
import { DECORATORS } from '../../../core/styles/DECORATORS';
import { styleTable } from '../../../core/styles/styles';

addFonts({
  SEASON_TEXT: { size: 33, color: COLORS.COLOR_BROWN },
  SEASON_AMOUNT: { size: 45, color: COLORS.WHITE, stroke: DECORATORS.TRANSPARENT_BLACK_2PX },
});

export const tellWindowStyle = styleTable('TellWindow', {
  text: [
    { width: 600, height: 270 },
    { width: 450, height: 300 },
    { width: 450, height: 300 },
  ] as ByMode<Size>,
  margin: [40, 50, 50] as ByMode<number>,
  paddingY: [50, 10, 10] as ByMode<number>,
  button: { width: 260, room: 90 },
});

export const treasureSearchStyle = styleTable('TreasureSearchWindow', {
  cell: { width: 116, height: 96 },
  fieldScale: [1.2, 1.15, 1.15] as ByMode<number>,
  /** Width of the story as a fraction of the game's. */
  textWidth: [0.8, 0.9, 0.9] as ByMode<number>,
  margin: 16,
  info: {
    size: { width: 570, height: 285 },
    prize: { width: 300, height: 180 },
    shovel: { x: 490, y: 110 } as Point,
    amount: { x: 490, y: 40 } as Point,
  },
  /** Seconds from a find to its sounds and to the end of the game. */
  find: { flower: 1, sound: 0.5, chest: 1.65, end: 1.5 },
  closing: 3.6,
});
