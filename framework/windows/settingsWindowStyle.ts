import type { Size } from '../../engine';
import { styleTable } from '../core/styles/styles';
import type { ButtonImagesName } from '../ui/buttons/ButtonLook';
import type { PlateStyle } from './putOnPlate';

/** Look of one of the window's buttons. */
interface ControlStyle {
  /** An image, or one for each platform. */
  icon?: string | Record<string, string>;
  iconScale?: number;
  /** Offset of the icon upwards. */
  iconY?: number;
  images: ButtonImagesName;
  height?: number;
}

interface LoginStyle extends Partial<Size> {
  margin?: number;
}

export const settingsWindowStyle = styleTable('SettingsWindow', {
  /** False for a window without a title. */
  title: true,
  /** The switches for sound, music and vibration. */
  toggle: { height: 125, images: 'button_green', iconY: 0 } as ControlStyle & { height: number; iconY: number },
  button: { width: 600, height: 125 },
  font: 'BUTTON_TEXT',
  /** True to show only the icons of buttons that have one. */
  noCaption: false,
  controls: {
    language: { icon: '@buttons_main#frame#language_icon_png', images: 'button_blue' },
    help: { images: 'button_blue' },
    support: { images: 'button_blue' },
    giveUp: { images: 'button_red' },
  } as Record<'language' | 'help' | 'support' | 'giveUp', ControlStyle>,
  /** Overrides of `button` for logging in, and for each of several logins. `margin` is the distance between them. */
  login: {} as LoginStyle,
  severalLogins: {} as LoginStyle,
  /** Distances between the rows, between the buttons of a row, and between icon and caption. */
  rowMargin: 26,
  margin: 20,
  iconMargin: 18,
  padding: { x: 40, top: 10 },
  bg: undefined as PlateStyle | undefined,
  contentOffsetY: -34,
});
