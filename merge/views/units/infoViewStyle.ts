import { addFonts } from '../../../framework/core/styles/addFonts';
import { COLORS } from '../../../framework/core/styles/COLORS';
import { DECORATORS } from '../../../framework/core/styles/DECORATORS';
import { styleTable } from '../../../framework/core/styles/styles';

const dark = { color: COLORS.DARK_TEXT_COLOR };
const light = {
  color: COLORS.WHITE,
  stroke: DECORATORS.LIGHT_TEXT_STROKE,
  shadow: DECORATORS.LIGHT_TEXT_SHADOW,
};

addFonts({
  INFO_TEXT: { size: 29, ...dark },
  INFO_BUTTON_TEXT: { size: 40, ...light },
  INFO_BUILD_BUTTON_TEXT: { size: 28, ...light },
  INFO_TIMER_TEXT: { size: 30, name: 'nostroke', ...dark },
  INFO_BAR_TEXT: { size: 25, ...light },
});

export const infoViewStyle = styleTable('InfoView', {
  /** Distance between the unit's top and the panel. */
  dy: 10,
  /** Milliseconds after opening in which taps do nothing: long enough for the second tap of a double tap. */
  touchPauseTime: 300,
  margin: 8,
  padding: { x: 18, top: 16, bottom: 20 },
  pointer: { x: { align: 'center' as const }, y: -6 },
  /** Below `minScale` text is unreadable on a phone: the panel grows instead. */
  title: { width: 185, minScale: 0.8, icon: { scale: 0.6, margin: 4 } },
  generator: { width: 185 },
  timer: { margin: 6 },
  progress: { width: 170, height: 30 },
  remains: { width: 170, height: 25 },
  button: { width: 170, height: 70 },
  /** Free space on each side of a caption. */
  buttonPadding: 14,
  head: { width: 46, height: 50, margin: 4 },
  /** Placed so that the title stays readable. */
  guide: { x: { align: 'right' as const, dx: 30 }, y: { align: 'top' as const, dy: 56 } },
});
