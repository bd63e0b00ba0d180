import type { ByMode, Point, Size } from '../../../../engine';
import { addFonts } from '../../../core/styles/addFonts';
import { COLORS } from '../../../core/styles/COLORS';
import { DECORATORS } from '../../../core/styles/DECORATORS';
import { styleTable } from '../../../core/styles/styles';
import type { HeroChanges } from '../../windows/parts/HeroView';

addFonts({
  SEASON_TEXT: { size: 33, color: COLORS.COLOR_BROWN },
  SEASON_AMOUNT: { size: 45, color: COLORS.WHITE, stroke: DECORATORS.BROWN_STROKE },
});

export const tellWindowStyle = styleTable('TellWindow', {
  text: [
    { width: 600, height: 270 },
    { width: 450, height: 300 },
    { width: 450, height: 300 },
  ] as ByMode<Size>,
  margin: [40, 50, 50] as ByMode<number>,
  paddingTop: [50, 10, 10] as ByMode<number>,
  button: { width: 260 },
  /** A hero beside the window, in place of the storyteller in it. */
  hero: undefined as HeroChanges | undefined,
  /** Font and size of the text, by the type of the message. */
  types: {} as Partial<Record<string, { font?: string; text?: ByMode<Size> }>>,
});

export const treasureSearchStyle = styleTable('TreasureSearchWindow', {
  /** Name of the chest's animation that plays over the field at each find. */
  key: undefined as string | undefined,
  /** A button at the bottom; it closes the window. */
  button: undefined as { width: number; text: string } | undefined,
  cell: { width: 116, height: 96 },
  fieldScale: [1.2, 1.15, 1.15] as ByMode<number>,
  infoScale: [1, 1.3, 1.3] as ByMode<number>,
  /** Without a button, there is no row for it below the text. */
  frame: { extraHeight: -60, contentOffsetY: -30 },
  /** Width of the text as a fraction of the field's. */
  textWidth: [0.8, 0.9, 0.9] as ByMode<number>,
  margin: 24,
  info: {
    size: { width: 570, height: 285 },
    chest: { x: 195, y: 130 } as Point,
    prize: { width: 300, height: 180 },
    shovel: { x: 470, y: 150 } as Point,
    amount: { x: 470, y: 56 } as Point,
  },
  /** Seconds from a find to its sounds and to the end of the game. */
  findTime: { flower: 1, sound: 0.5, chest: 1.65, end: 1.5 },
  closingTime: 3.6,
});

export const stickersCollectionStyle = styleTable('StickersCollectionWindow', {
  margin: 20,
  textWidth: 600,
  book: { width: 600, height: 400 },
  /** Room for the help button above the book. */
  paddingTop: 40,
  bar: { width: 410, height: 52 },
  fill: { minProgressWidth: 40, padding: { x: 6, y: 6 } },
  gift: { scale: 0.9, tooltip: { width: 200, height: 100 } },
  button: { width: 160 },
});

export const lanternWindowStyle = styleTable('LanternWindow', {
  /** True to let the arrow to the next bonus flash, and to darken those behind it. */
  hasFlashingArrows: false,
  margin: 30,
  text: { width: 600, height: 400 },
  picture: { width: 612, height: 532 },
  lantern: { dy: 62, scale: 1 },
  timer: { width: 215, height: 65 },
  tile: { size: 180, icon: 120, overlap: 23, amount: { x: 28, y: 17 }, dy: 5 },
  button: { width: 220, height: 110 },
});

export const wardrobeStyle = styleTable('WardrobeWindow', {
  /** Size of the whole content; wide screens have less height for it. */
  scale: [1.2, 1.18, 1.18] as ByMode<number>,
  margin: 20,
  textWidth: 520,
  textHeight: 180,
  banner: { hero: { x: -135, y: 12, width: 240, height: 300 }, timer: { width: 180, height: 50, dy: 4 } },
  list: { width: 596, height: [478, 620, 620] as ByMode<number>, padding: 14, margin: 14 },
  row: {
    width: 566,
    height: 150,
    icon: { x: 80, scale: 0.8 },
    check: { dx: 60, dy: -26 },
    text: { x: 360, width: 330 },
    level: { x: 286, y: 112 },
    bar: { x: 286, y: 62, width: 180, height: 32 },
    buy: { x: 468, y: 116, width: 160, height: 74, buttonY: 54 },
    gift: { x: 152, y: 97, scale: 0.55 },
  },
  button: { width: 250, height: 100 },
  /** Seconds before the list scrolls to the current row, and seconds for each row on the way. */
  scroll: { delay: 0.2, perRowTime: 0.5 },
  receive: { hero: { width: 300, height: 500 }, pause: 5 },
  rules: {
    scale: [1.35, 1.12, 1.12] as ByMode<number>,
    hero: { width: 260, height: 330 },
    strip: { width: 500, height: 110 },
    icon: { scale: 0.55, margin: 15, faded: 100 },
    textHeight: 260,
  },
});
