import { addFonts } from '../../../core/styles/addFonts';
import { COLORS } from '../../../core/styles/COLORS';
import { DECORATORS } from '../../../core/styles/DECORATORS';
import { styleTable } from '../../../core/styles/styles';

const light = (size: number) => ({ size, color: COLORS.WHITE, stroke: DECORATORS.IMAGE_FONT_STROKE });

addFonts({ CUP_TITLE_TEXT: light(56), CUP_TIME_TEXT: light(48) });

/** Positions are relative to the middle of the scene. */
export const dailyCupSceneStyle = styleTable('DailyCupScene', {
  title: {
    y: 445,
    width: 460,
    height: 90,
    background: { width: 600, height: 120 },
    /** The first one that a loaded bundle has. */
    images: ['@daily_cup#frame#title', '@windows#frame#window_title_background'],
    icon: undefined as { image: string; x: number; dy: number } | undefined,
  },
  time: { y: 354 },
  table: { y: -70, padding: 30, margin: 20, background: '@windows#frame#window_bg_png' },
  message: { width: 480, height: 120, padding: 20 },
  play: { width: 300, height: 125 },
  playPadding: 20,
  /** Distance of the buttons from the edges of the screen. */
  buttons: { x: 80, y: 90, scale: 0.9 },
});

/** Images of the prizes by place, the best first. */
export const cupPrizes = [1, 2, 3, 4, 4, 4, 4, 4, 4, 4].map((place) => ({
  icon: `@daily_cup#frame#prize_${place}`,
}));
