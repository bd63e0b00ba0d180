import type { ByMode } from '../../../../engine';
import { addFonts } from '../../../core/styles/addFonts';
import { COLORS } from '../../../core/styles/COLORS';
import { DECORATORS } from '../../../core/styles/DECORATORS';
import { styleTable } from '../../../core/styles/styles';

addFonts({
  CHAT_TITLE_TEXT: { size: 60, color: COLORS.WHITE, stroke: DECORATORS.BUTTON_TEXT_STROKE },
  CHAT_TEXT: { size: 36, color: COLORS.COLOR_BROWN },
  CHAT_TIME_TEXT: { size: 24, color: COLORS.COLOR_VERY_DARK_GRAY },
  CHAT_SERVICE_TEXT: { size: 30, color: COLORS.DARK_TEXT_COLOR },
  CHAT_COUNTER_TEXT: { size: 24, color: COLORS.COLOR_VERY_DARK_GRAY },
  CHAT_COUNTER_FULL_TEXT: { size: 24, color: COLORS.COLOR_RED },
});

export const chatStyle = styleTable('Chat', {
  header: { height: 130, margin: 20, backSize: 120 },
  /** Heights on upright, square and wide screens. */
  input: { heights: [222, 222, 172] as ByMode<number>, sendSize: 110, textMargin: 76, sidePadding: 26, fontSize: 40 },
  /** Distance between two lines of the conversation. */
  margin: 18,
  /** Distance of the messages from the edge. */
  sidePadding: 30,
  /** A bubble's width is a fraction of the screen's. The time has a row of its own below the text. */
  bubble: { fraction: 0.7, minWidth: 500, maxWidth: 900, padding: 30, timeHeight: 26, check: 30 },
  service: { padding: 25 },
  gift: { fraction: 0.6, maxWidth: 840, minHeight: 220, padding: 24, margin: 18, button: { width: 230, height: 92 } },
});

export const chatFrame = (name: string): string => `@chat#frame#${name}_png`;
