import type { ByMode, Point } from '../../../engine';
import { addFonts } from '../../../framework/core/styles/addFonts';
import { styleTable } from '../../../framework/core/styles/styles';
import { fonts } from '../../styles/fonts';

addFonts({
  FEAST_TITLE: { ...fonts.BUTTON_TEXT, size: 78 },
  FEAST_TIMER: { ...fonts.BUTTON_TEXT, size: 52 },
  FEAST_PACK_TEXT: { ...fonts.DARK_TEXT, size: 40 },
});

interface Places {
  width: number;
  height: number;
  board: Point;
  /** The character that hosts the contest. */
  person: Point & { scale: number };
  bugs: Record<'small' | 'medium' | 'big', Point>;
  pack: Point;
}

/** Wide screens: host left of the board, bugs right of it. */
const lying: Places = {
  width: 1800,
  height: 1080,
  board: { x: 900, y: 505 },
  person: { x: 230, y: -60, scale: 1 },
  bugs: { small: { x: 2000, y: 600 }, medium: { x: 1680, y: 905 }, big: { x: 1560, y: 700 } },
  pack: { x: 1560, y: 400 },
};
/** Upright screens: both below the board. */
const upright: Places = {
  width: 900,
  // The torches of the board reach above it, close to the counters and the close button.
  height: 1660,
  board: { x: 450, y: 970 },
  person: { x: 200, y: -60, scale: 0.6 },
  bugs: { small: { x: 380, y: 260 }, medium: { x: 115, y: 370 }, big: { x: 720, y: 395 } },
  pack: { x: 660, y: 165 },
};

export const feastStyle = styleTable('FeastMissionWindow', {
  places: [upright, lying, lying] as ByMode<Places>,
  /** Offsets from the board's centre. */
  board: {
    width: 900,
    height: 1080,
    title: { width: 600, height: 90, y: 396 },
    timer: { width: 415, height: 60, y: 300 },
    table: { y: -90 },
    button: { width: 400, height: 95, y: -492 },
    guide: { x: -390, y: 300 },
  },
  pack: {
    width: 340,
    height: 290,
    images: { height: 110, margin: 20, textWidth: 130 },
    button: { width: 230, height: 90 },
    margin: 10,
  },
  /** Flight time of each bug, in seconds. */
  arrivalTime: { small: 0.7, medium: 0.8, big: 0.6 },
});
