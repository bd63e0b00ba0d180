import type { Node } from '../../engine';
import { Messages } from '../core/Messages';
import { device } from '../core/platform/device';
import { addFonts } from '../core/styles/addFonts';
import { COLORS } from '../core/styles/COLORS';
import { FONTS } from '../core/styles/FONTS';
import { Settings } from '../data/Settings';
import { levels } from '../levelsNamespace';
import { quarvel } from '../quarvel';
import { StateButton } from '../ui/buttons/StateButton';
import { onClick } from '../ui/pointer/onClick';
import { generateOnlyText } from '../ui/text/generateOnlyText';
import { addCaption } from './addCaption';
import { createSettingsButton } from './createSettingsButton';

addFonts({ SETTINGS_WINDOW_ID_TEXT: { size: 30, color: COLORS.DARK_TEXT_COLOR } });

const MAX_ID_WIDTH = 600;
/** Longer ids are shown without the text before them. */
const LONGEST_ID = 30;

const isMatch3 = () => quarvel.config.type === 'match3';

export const canVibrate = (): boolean => isMatch3() && (quarvel.config.isNative || device.isMobile);

/** Creates the switch for the effects that slow phones down. */
export function createEffectsSwitch(): Node | undefined {
  if (!isMatch3() || device.isIos) return undefined;
  const { settings } = quarvel;
  const button = new StateButton({
    off: 'messages:off',
    on: 'messages:on',
    onClick: (state) => settings.setFpsMode(state ? Settings.FPS_MODE_HIGH : Settings.FPS_MODE_LOW),
  });
  button.setState(settings.fpsMode === Settings.FPS_MODE_LOW ? 0 : 1);
  return addCaption(button, 'messages:SettingsWindow.Effects');
}

/** Creates the button that leaves the running level. `close` closes the window. */
export function createGiveUpButton(close: () => void): Node | undefined {
  if (
    !isMatch3() ||
    !quarvel.environment.isInLevel() ||
    !levels.currentGame ||
    levels.currentGame.outcome !== undefined
  )
    return undefined;
  return createSettingsButton('giveUp', 'messages:GiveUp', () => {
    close();
    quarvel.metha.whenFreeFocus(() => quarvel.scenes.runningScene()?.closeAction());
  });
}

/** Shows the player's id, which support asks for. A click copies it. */
export function createUserId(): Node | undefined {
  const { config, user, notification } = quarvel;
  if (config.type === 'merge') return undefined;
  const id = user.id.replace(/android_|apple_/g, '');
  const text = id.length > LONGEST_ID ? `ID: ${id}` : Messages.get('SettingsWindow.UserID.text', { id });
  const label = generateOnlyText(text, FONTS.SETTINGS_WINDOW_ID_TEXT!);
  label.fitTo(MAX_ID_WIDTH);
  const copy = async () => {
    await navigator.clipboard.writeText(user.id);
    notification.create('messages:SettingsWindow.UserID.copied');
  };
  if (!config.isNative)
    onClick(label, () => void copy().catch((error) => console.log('Settings: copying the player id failed', error)));
  return label;
}

/** Shows the resolution of the images in percent, for support. */
export function createResolutionId(): Node {
  const resolution = Math.round(100 * quarvel.resolutionScale);
  return generateOnlyText('messages:SettingsWindow.ResolutionId', FONTS.SETTINGS_WINDOW_ID_TEXT!, { resolution });
}
