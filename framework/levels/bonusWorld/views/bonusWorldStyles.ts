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
  /** A figure that stands on the current level and jumps to the next one. `duration` is in seconds. */
  indicator?: { duration: number; height: number };
}

export const bonusWorldStyle = styleTable('BonusWorldScene', {
  /** Number of stops in a row of the path, and the distances between them. Levels and chests are stops. */
  columns: [3, 3, 6] as ByMode<number>,
  step: [
    { x: 210, y: 168 },
    { x: 210, y: 168 },
    { x: 300, y: 300 },
  ] as ByMode<{ x: number; y: number }>,
  /** Every other stop of a row is this much higher. */
  wave: 26,
  dy: -30,
  sideRoom: 20,
  level: { width: 130, height: 110 },
  number: { y: 4 },
  /** Height of the figure over the level's middle. */
  indicatorY: 76,
  dots: 3,
  /** Seconds between the hand's appearances. */
  fingerDelay: 5,
  variants: {
    valentines: {},
    easter: { skins: 3 },
    summer: { indicator: { duration: 0.99, height: 60 } },
  } as Record<BonusWorldType, VariantStyle>,
});
