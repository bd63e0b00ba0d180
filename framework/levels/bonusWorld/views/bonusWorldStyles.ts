import type { ByMode } from '../../../../engine';
import { addFonts } from '../../../core/styles/addFonts';
import { COLORS } from '../../../core/styles/COLORS';
import { DECORATORS } from '../../../core/styles/DECORATORS';
import { styleTable } from '../../../core/styles/styles';
import type { BonusWorldType } from '../BonusWorldConfig';

addFonts({ BONUS_WORLD_LEVEL_TEXT: { size: 44, color: COLORS.WHITE, stroke: DECORATORS.IMAGE_FONT_STROKE } });

/** Looks of one variant. */
interface VariantStyle {
  /** Number of skins that the levels take in turn. */
  skins?: number;
  /** True when the levels' animation has a skin with the number of each level, which needs no label then. */
  skinNumbers?: boolean;
  /** True when levels at the turns of the path have an animation of their own, mirrored at the left ones. */
  turns?: boolean;
  /** True when a figure stands on the current level and jumps to the next one. */
  figure?: boolean;
}

export const bonusWorldStyle = styleTable('BonusWorldScene', {
  /**
   * Number of stops in a row of the path, and the distances between them. Levels and chests are stops. On a wider
   * screen, `x` grows up to `widest`.
   */
  columns: [3, 6, 6] as ByMode<number>,
  step: [
    { x: 165, widest: 240, y: 150 },
    { x: 165, widest: 240, y: 190 },
    { x: 165, widest: 240, y: 190 },
  ] as ByMode<{ x: number; widest: number; y: number }>,
  /** Space between the outer stops and the edges of the island. */
  border: { x: 34, top: 24, bottom: 72 },
  /** Every other stop of a row is this much higher. */
  wave: 20,
  /** Free space beside, above and below the island. */
  room: { side: 14, top: 172, bottom: 16 },
  maxScale: 1.7,
  level: { width: 130, height: 110 },
  number: { y: 4 },
  /** Offsets of the figure from the middle of its place, and its jump in seconds and units. */
  figure: { onLevel: { x: 0, y: 76 }, onChest: { x: -10, y: 72 }, duration: 0.99, height: 60 },
  /** The same for games with a quick figure. */
  quickFigure: { onLevel: { x: 0, y: 76 }, onChest: { x: 0, y: 0 }, duration: 0.4, height: 50 },
  dots: 4,
  /** Number of the images `decor_0`, `decor_1` and so on in a variant's bundle, and their scale. */
  decors: 5,
  decorScale: [0.68, 0.95, 0.95] as ByMode<number>,
  /** Seconds between the hand's appearances. */
  fingerDelay: 5,
  variants: {
    valentines: { turns: true },
    easter: { skins: 3 },
    summer: { skinNumbers: true, figure: true },
  } as Record<BonusWorldType, VariantStyle>,
});
