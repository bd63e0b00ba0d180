import type { Size } from '../../../engine';
import { addFonts } from '../../core/styles/addFonts';
import { COLORS } from '../../core/styles/COLORS';
import type { Color } from '../../core/styles/Color';
import { DECORATORS } from '../../core/styles/DECORATORS';
import { styleTable } from '../../core/styles/styles';

addFonts({
  SIDEBAR_ICON_TEXT: { size: 40, name: 'default' },
  SIDEBAR_ICON_PROGRESS_TEXT: {
    size: 65,
    name: 'default',
    color: COLORS.YELLOW_TEXT_COLOR,
    stroke: DECORATORS.IMAGE_FONT_STROKE,
  },
});

/** Size of the bar in place of the scene's. */
export const sideBarStyle = styleTable('SideBarView', { size: undefined as Size | undefined });

type ByShape = [upright: number, square: number, lying: number];

export const sideBarSlotStyle = styleTable('SideBarSlot', {
  width: 200,
  height: 200,
  /** Distance between the rows. */
  margin: 20,
  /**
   * Distance of the first row from the top, smallest distance of the last one from the bottom, and distance from the
   * sides.
   */
  padding: { top: [220, 220, 220] as ByShape, bottom: 140, x: 15 },
  scale: [1, 1, 1] as ByShape,
});

export const sideBarIconStyle = styleTable('SideBarIconView', {
  /** Largest size of the image as a fraction of the plate, and its offset above the middle. */
  picture: { scale: 0.7, maxScale: 1.2, dy: 8 },
  lock: {
    x: { align: 'right' as const },
    y: { align: 'bottom' as const },
    /** Colour of a locked icon's plate and image. Without it, the image is grey. */
    color: undefined as Color | undefined,
  },
  mark: { x: { align: 'right' as const, dx: -5 }, y: { align: 'top' as const, dy: -5 } },
  lottery: { x: { align: 'right' as const, dx: 24 }, y: { align: 'center' as const, dy: 4 } },
  smallImage: { x: { align: 'left' as const, dx: -10 }, y: { align: 'top' as const, dy: 10 } },
  /** Position of a locked icon's tooltip. */
  tip: { x: { align: 'center' as const }, y: { align: 'bottom' as const, dy: -112 } },
  /** The plate grows with the text up to `maxWidth`. */
  caption: { y: 0, minWidth: 120, maxWidth: 200, height: 74, padding: 24 },
  /** Distance from the icon at which a gain appears. */
  progress: { text: { offsetX: 250 }, figure: { offsetX: 150 } },
});
