import type { ByMode } from '../../../engine';
import { addFonts } from '../../core/styles/addFonts';
import { COLORS } from '../../core/styles/COLORS';
import { DECORATORS } from '../../core/styles/DECORATORS';
import { styleTable } from '../../core/styles/styles';

addFonts({
  // Only the image font without an outline can be tinted.
  SALE_TEXT: { size: 44, color: COLORS.COLOR_BROWN, name: 'nostroke' },
  SALE_ACCENT: { size: 64, color: COLORS.COLOR_RED },
  SALE_BADGE: { size: 50, color: COLORS.WHITE, stroke: DECORATORS.TRANSPARENT_BLACK_2PX },
});

export const boostersSaleStyle = styleTable('BoostersSaleWindow', {
  width: 900,
  /** Width of the line with the kind of products, between the balloons. */
  headline: 570,
  margin: 24,
  /** Distance between the products and the other parts on wide screens. */
  wideMargin: 60,
  row: { width: 860, height: 220, padding: 30 },
  /** `secondRow` is the offset of a second row behind the first one. */
  fan: { amount: 5, step: 54, size: 220, labelSize: 70, secondRow: { x: 26, y: 50 } },
  /** `margin` leaves space for the lottery's badge below the old price. */
  button: { width: 340, height: 92, margin: 16 },
  /** With a font, the bar shows the number of purchases. */
  progress: { width: 560, height: 48, margin: 24, font: undefined as string | undefined },
  chest: { scale: 0.9, flightTime: 0.5 },
  /** `distance` counts from the middle of the headline. */
  balloons: { distance: 350, scale: 0.8 },
  /** From the upper left corner of the content. */
  badge: { x: 20, y: 86, textWidth: 125 },
});

export const favoriteSaleStyle = styleTable('FavoriteSaleWindow', {
  width: 900,
  margin: 30,
  /** Distance between the offer and the text on wide screens. */
  wideMargin: 40,
  /** Changes of a tile of gold, which has no button here. A pack only becomes smaller. */
  tile: {
    coins: { height: 280, icon: { y: 172 }, rewards: { y: 54 } },
    pack: { scale: [0.9, 0.9, 0.9] as ByMode<number> },
  },
  bonus: { width: 360, maxScales: [1, 1.6, 1.6] as ByMode<number> },
  textWidths: [460, 370, 370] as ByMode<number>,
  /** Space around the text in the speech bubble. */
  bubble: { x: 30, y: 24 },
  light: { scale: 1.1 },
  /** From the upper left corner of the offer. */
  badge: { x: 0, y: [-50, -20, -20] as ByMode<number>, textWidth: 120 },
});
