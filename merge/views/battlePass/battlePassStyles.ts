import { addFonts } from '../../../framework/core/styles/addFonts';
import { COLORS } from '../../../framework/core/styles/COLORS';
import { styleTable } from '../../../framework/core/styles/styles';
import { fonts } from '../../styles/fonts';

addFonts({
  PASS_TEXT: { size: 40, color: COLORS.COLOR_BROWN },
  PASS_LEVEL_TEXT: { ...fonts.BUTTON_TEXT, size: 40 },
  PASS_AMOUNT_TEXT: { ...fonts.BUTTON_TEXT, size: 44 },
  PASS_BADGE_TEXT: { ...fonts.BUTTON_TEXT, size: 46 },
});

export const battlePassWindowStyle = styleTable('BattlePassWindow', {
  /** Wider screens show more levels. */
  width: { least: 900, most: 1800, sideRoom: 100 },
  margin: 20,
  tickets: { panel: { width: 250, height: 311 }, height: 90, scale: 1.1 },
  ticketButton: { width: 210, height: 84 },
  top: { margin: 70, textWidth: 330, iconMargin: 14 },
  timer: { width: 250, height: 60 },
  description: { height: 84, padding: 60, guide: 84 },
  /** In seconds. */
  countTime: 0.8,
  scrollTime: { wait: 0.4, time: 0.8 },
});

export const battlePassTrackStyle = styleTable('BattlePassProgress', {
  height: 700,
  levelWidth: 220,
  padding: 30,
  row: 311,
  bar: 33,
  point: { scale: 0.9, poppedScale: 1.15 },
  energyScale: 0.8,
});

export const passRewardIconStyle = styleTable('BattlePassRewardIcon', {
  size: { width: 200, height: 290 },
  picture: { width: 170, height: 170, y: 180 },
  text: { x: 150, y: 110 },
  button: { width: 170, height: 70, y: 44 },
  check: { y: 48, scale: 0.7 },
  shineScale: 1.2,
  rise: 8,
  /** Opacity of locked rewards. */
  locked: 165,
});

export const passLastChanceStyle = styleTable('BattlePassLastChanceWindow', {
  textWidth: 800,
  margin: 30,
  tile: 330,
  ribbon: { width: 190, height: 60, rotation: -45, offset: 62 },
  badge: {
    size: 225,
    text: 165,
    rotation: 15,
    x: { align: 'right' as const, dx: -20 },
    y: { align: 'center' as const, dy: 60 },
  },
  button: { width: 320, height: 110 },
  /** Room for the button under the content. */
  extraHeight: 100,
});

export const passBuyTicketStyle = styleTable('BattlePassBuyTicketWindow', {
  textWidth: 800,
  margin: 22,
  ticketScale: 1.3,
  columns: 5,
  tile: 150,
  picture: { width: 100, height: 100 },
  padding: 16,
  button: { width: 320, height: 110 },
  /** Room for the button under the content. */
  extraHeight: 100,
});
