import type { ByMode } from '../../../engine';
import { addFonts } from '../../core/styles/addFonts';
import { styleTable } from '../../core/styles/styles';

addFonts({
  MENUBAR_TEXT: { size: 40, name: 'default' },
  MENUBAR_TIMER_TEXT: { size: 32, name: 'default' },
  MENUBAR_LEVEL_TEXT: { size: 48, name: 'default' },
});

export const menuBarStyle = styleTable('MenuBar', {
  /** Distance between the counters, normally and in a crowded bar. */
  margin: 16,
  smallMargin: 12,
  /** Margins for a portrait, a square and a landscape screen. */
  sideMargin: [20, 20, 20] as [number, number, number],
  top: 15,
  /** Smallest scale of a single row. */
  minScale: 0.62,
  /** Distance between the rows, which contains the clocks. */
  rowMargin: 48,
});

export const menuBarItemStyle = styleTable('MenuBarItem', {
  /** In a crowded bar, the plate shrinks to `minWidth`. */
  background: { width: 200, minWidth: 170, height: 50 },
  /** Distance of the text from the icon and from the other end. */
  textPadding: { left: 12, right: 14 },
  /**
   * Scales of the maximum when there is too little space for both numbers, in steps. 0 leaves it out, because it would
   * be too small to read on an upright phone.
   */
  crowdedTotal: { scales: [[0], [0.78, 0.6], [0.78, 0.6]] as ByMode<readonly number[]> },
  /** Scales of text and icon when the value changes. */
  pulse: { scale: { text: 1.4, icon: 1.2 } },
  /** True to show amount and maximum always in the font's colour. */
  noColoredText: false,
  /** True when the icon lies inside the plate and takes no width of its own. */
  fullInsideBg: false,
  /** Initial position of a shown change, from the middle of the plate. Another row may be directly below. */
  deltaY: -64,
  attention: { x: 25, y: 30 },
  /**
   * Offset from the end of the plate, and the width that the button takes from the text. Without an offset, the button
   * is at the icon's lower right corner.
   */
  button: { dx: -8, room: 56 } as { dx?: number; room: number },
  lottery: { y: -30 },
  timer: {
    width: 160,
    /** Additional width for times with hours. */
    hours: 48,
    height: 44,
    y: [-24, -24, -24] as ByMode<number>,
    /** Upright phones shrink the whole bar. */
    scales: [1.7, 1, 1] as ByMode<number>,
    icon: { x: { align: 'left' as const, dx: 2 }, y: { align: 'center' as const } },
    text: { x: 20, y: 0, width: 106 },
  },
  /** Hangs below the plate, and below its clock. Another row's clock may be above the plate. */
  sticker: {
    x: 0,
    y: [-32, -18, -18] as ByMode<number>,
    belowClock: [-94, -62, -62] as ByMode<number>,
    scale: [1.75, 1, 1] as ByMode<number>,
    width: 160,
    rotation: -4,
  },
});
