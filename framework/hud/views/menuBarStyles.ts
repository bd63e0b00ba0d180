import { addFonts } from '../../core/styles/addFonts';
import { styleTable } from '../../core/styles/styles';

addFonts({
  MENUBAR_TEXT: { size: 40, name: 'default' },
  MENUBAR_TIMER_TEXT: { size: 32, name: 'default' },
  MENUBAR_LEVEL_TEXT: { size: 48, name: 'default' },
});

export const menuBarStyle = styleTable('MenuBar', {
  /** Between the counters, and in a crowded bar. */
  margin: 16,
  smallMargin: 12,
  /** Kept free at the sides, for an upright, a square and a lying screen. */
  sideMargin: [20, 20, 20] as [number, number, number],
  top: 15,
  /** Counters that would become smaller than this stand in two rows. */
  minScale: 0.62,
  /** Between the rows: the timers hang there. */
  rowMargin: 48,
});

export const menuBarItemStyle = styleTable('MenuBarItem', {
  /** In a crowded bar the plate becomes as narrow as `minWidth`. */
  background: { width: 200, minWidth: 170, height: 50 },
  /** Kept free of text beside the icon and at the other end. */
  textPadding: { left: 12, right: 14 },
  /** Where there is too little room for both, the total gives way before the value, step by step. */
  crowdedTotal: { scale: [0.78, 0.6] },
  /** How far the two grow when the value changes. */
  pulse: { scale: { text: 1.4, icon: 1.2 } },
  /** Where the change begins to rise, seen from the middle of the plate: another row may lie close below. */
  deltaY: -64,
  attention: { x: 25, y: 30 },
  /** At the end of the plate, and the room that it takes from the text. */
  button: { dx: -8, room: 56 },
  lottery: { y: -30 },
  timer: {
    width: 160,
    height: 44,
    y: -24,
    icon: { x: { align: 'left' as const, dx: 2 }, y: { align: 'center' as const } },
    text: { x: 20, y: 0, width: 106 },
  },
  /** From the middle of the plate. */
  sticker: { x: 30, y: 52, width: 160, rotation: -4, scale: 0.8 },
});
