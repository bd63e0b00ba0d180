import type { ByMode } from '../../../../engine';
import { addFonts } from '../../../core/styles/addFonts';
import { COLORS } from '../../../core/styles/COLORS';
import { DECORATORS } from '../../../core/styles/DECORATORS';
import { styleTable } from '../../../core/styles/styles';

const font = { color: COLORS.WHITE, stroke: DECORATORS.IMAGE_FONT_STROKE };
addFonts({ SLOT_MACHINE_TEXT: { ...font, size: 54 }, SLOT_MACHINE_CLOCK: { ...font, size: 36 } });

/** Positions are relative to the lower left corner of the cabinet's image. */
export const slotMachineStyle = styleTable('SlotMachineView', {
  reel: { width: 170, height: 390, margin: 18, y: 385, symbol: 118, pitch: 134 },
  prize: { y: 672, width: 520, height: 92, iconScale: 0.6 },
  /** Seconds after which the button turns grey without tickets. */
  button: { y: 96, offDelay: 3 },
  /** Scale of the animation that shows the kind of a prize. */
  celebration: { y: 385, scale: 1 },
});

export const slotMachineSceneStyle = styleTable('SlotMachineScene', {
  /** The cabinet fills the height between the parts around it, which stand beside it on wide screens. */
  machine: { sideRoom: 40, heights: [800, 800, 1080] as ByMode<number>, dy: [30, 30, -50] as ByMode<number> },
  /** Distance of the tickets and their price from the edges of the screen. */
  corner: { x: 185, y: 124 },
  help: { x: 76, y: 190 },
});

export const reelStyle = styleTable('ReelView', {
  /** Seconds between the starts of two reels, for a step, and for the last movement back. */
  delay: 0.3,
  stepTime: 0.05,
  settleTime: 0.14,
  /** Seconds between the last reel's stop and the prize. */
  pauseTime: 0.5,
  /** Distance that a reel turns beyond its symbol before it moves back, as a fraction of a step. */
  overshootFraction: 0.4,
  dimmed: 0x787878,
  dimTime: 0.2,
  /** Seconds after which losing symbols get their colour back. */
  dimmedTime: 5,
});
