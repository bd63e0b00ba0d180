import type { ByMode, Placement, Size } from '../../../../engine';
import { addFonts } from '../../../core/styles/addFonts';
import { FONTS } from '../../../core/styles/FONTS';
import { styleTable } from '../../../core/styles/styles';

const text = FONTS.DARK_TEXT ?? FONTS.WINDOW_TEXT!;

addFonts({
  BATTLEPASS_TIMER_TEXT: text,
  BATTLEPASS_PROGRESS_TEXT: text,
  BATTLEPASS_DESCRIPTION_TEXT: text,
  BATTLEPASS_PROGRESS_POINT: { ...FONTS.BUTTON_TEXT, size: 40 },
  BATTLEPASS_REWARD_TEXT: { ...FONTS.BUTTON_TEXT, size: 44 },
  BATTLEPASS_TICKET_TEXT: { ...FONTS.BUTTON_TEXT, size: 40 },
  BATTLEPASS_BADGE_TEXT: { ...FONTS.BUTTON_TEXT, size: 46 },
});

interface Tickets {
  panel: Size;
  scale: number;
  /** Positions in a panel. */
  text: Placement & Size;
  ticket: Placement;
  button: Placement;
}
const center = { align: 'center' as const };

/** Wide screens: a panel at the left end of each row. */
const ticketColumn: Tickets = {
  panel: { width: 250, height: 311 },
  scale: 0.8,
  text: { width: 222, height: 90, x: center, y: { align: 'top', dy: -14 } },
  ticket: { x: 125, y: 157 },
  button: { x: center, y: { align: 'bottom', dy: 18 } },
};
/** Upright screens: a band above the golden row and one below the free row, so that the rows get the full width. */
const ticketBands: Tickets = {
  panel: { width: 760, height: 120 },
  scale: 0.8,
  text: { width: 310, height: 90, x: { align: 'left', dx: 190 }, y: center },
  ticket: { x: 98, y: 60 },
  button: { x: { align: 'right', dx: -18 }, y: center },
};

export const battlePassWindowStyle = styleTable('BattlePassWindow', {
  /** Wider screens show more levels. */
  width: { least: 900, most: 1800, sideRoom: 100 },
  margin: 20,
  /** Image of a frame in front of the track, in match-3 games. */
  trackFrame: undefined as string | undefined,
  frameBorder: 12,
  trackScale: [1.1, 1, 1] as ByMode<number>,
  tickets: [ticketBands, ticketColumn, ticketColumn] as ByMode<Tickets>,
  ticketButton: { width: 210, height: 84 },
  /** Negative: the window has no title that needs the space. */
  extraHeight: -70,
  /** With a title. There is no button row below the content. */
  titled: { extraHeight: -36, contentOffsetY: -18 },
  top: { margin: 70, textWidth: 330, iconMargin: 14, helpRoom: 110 },
  timer: { width: 250, height: 60, padding: 22 },
  description: { heights: [124, 84, 84] as ByMode<number>, padding: 20, guide: 84 },
  /** In seconds. */
  countTime: 0.8,
  /** From the start of counting new stars to the next step. */
  stepTime: 0.6,
  scrollTime: { wait: 0.4, time: 0.8 },
});

export const battlePassTrackStyle = styleTable('BattlePassProgress', {
  height: 700,
  levelWidth: 220,
  row: 311,
  bar: 33,
  point: { scale: 0.9, poppedScale: 1.15 },
});

export const passRewardIconStyle = styleTable('BattlePassRewardIcon', {
  size: { width: 200, height: 290 },
  card: { width: 190, height: 196, y: 186 },
  image: { width: 134, height: 134, maxScale: 1.7, y: 206 },
  /** The amount, or a duration, below the image. */
  text: { width: 174, height: 50, y: 116 },
  button: { width: 170, height: 70, y: 44 },
  check: { y: 48, scale: 0.7 },
  shineScale: 1.2,
  rise: 8,
  /** Locked rewards have no button below them and stand lower by `drop`. */
  locked: { opacity: 215, color: 0xdcefff, textOpacity: 255, drop: 40, sign: { x: 40, y: 216, scale: 0.6 } },
});

export const passLastChanceStyle = styleTable('BattlePassLastChanceWindow', {
  textWidth: 750,
  margin: 30,
  tile: 330,
  ribbon: { width: 190, height: 60, rotation: -45, offset: 62 },
  /** Lies on golden rewards, between the ribbon and the amount, which can be as long as "12 hours". */
  ticket: { scale: 0.6, x: 48, y: 150 },
  badge: {
    size: 225,
    text: 152,
    rotation: 15,
    x: { align: 'right' as const, dx: -20 },
    y: { align: 'center' as const, dy: 60 },
  },
});

export const passBuyTicketStyle = styleTable('BattlePassBuyTicketWindow', {
  textWidth: 750,
  margin: 22,
  ticketScale: 1.3,
  columns: 5,
  tile: 150,
  image: { width: 100, height: 100, maxScale: 1.7 },
  padding: 16,
});
