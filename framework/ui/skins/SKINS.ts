import { addFonts } from '../../core/styles/addFonts';
import { COLORS } from '../../core/styles/COLORS';
import { Color } from '../../core/styles/Color';
import { FONTS } from '../../core/styles/FONTS';
import { quarvel } from '../../quarvel';
import { bundles } from '../../resources/bundles';
import { WideMode } from '../WideMode';
import { sceneDecors } from './SceneDecors';

/** Changes of a season. Each slot returns a value that views request while they are built. */
export interface Skin {
  /** The bundle with the season's images. */
  bundle?: string;
  slots: Record<string, (argument: Record<string, unknown>) => unknown>;
}

addFonts({
  VALENTINE_MISSION_WINDOW_TITLE_TEXT: {
    size: 80,
    color: COLORS.WHITE,
    shadow: { color: new Color(106, 2, 88), direction: { width: 0, height: -5 }, blur: 1 },
  },
});

const noTexts = {};

/** Returns the link of an image, if the season's bundle has it. */
const frame = (bundle: string, name: string) => () => bundles[bundle]?.frames?.[name] && `@${bundle}#frame#${name}`;
const isProject = (...names: string[]) => names.includes(quarvel.config.name);
const decors = (name: string) => () => sceneDecors[name];
const onMenuButton =
  (name: string) =>
  ({ opensMenu }: Record<string, unknown>) =>
    opensMenu ? sceneDecors[name] : undefined;

const withOwls = {
  forest: true,
  owls_animation: true,
  roots_top_left: true,
  roots_top_right: true,
  pumpkin_animation: false,
  web_top: false,
};
const withCandles = { pumpkins: true, candle_animation: true, pumpkin_animation: false, web_top: false };

/** Halloween decorations of some windows, instead of the pumpkin and cobwebs. */
const halloweenWindows: Record<string, () => Record<string, boolean>> = {
  minigamewindow: () => ({ web_top: false, web_bottom: false }),
  dailytaskswindow: () => withOwls,
  missionruleswindow: () => {
    const isUpright = quarvel.wideMode.mode === WideMode.VERTICAL;
    return { ...withOwls, forest: isUpright, owls_animation: isUpright };
  },
  RestartWindow: () => withCandles,
  settingswindow: () => withCandles,
};

/** Skins by the name of their event. Without an event, the default skin returns the requested values unchanged. */
export const SKINS: Record<string, Skin> = {
  default: {
    slots: {
      windowDecors: ({ decors }) => decors,
      windowBg: ({ image }) => image,
      windowTitle: ({ image }) => image,
      iconBg: ({ image }) => image,
      spine: ({ json }) => json,
      cardMarkSpine: ({ json }) => json,
      toolbarDecors: () => [],
      localization: () => noTexts,
    },
  },
  xmas: {
    bundle: 'xmas',
    slots: {
      windowDecors: ({ decors }) => ({
        ...(decors as object | undefined),
        leaves_left: false,
        leaves_right: false,
        xmas_window_1: true,
        xmas_window_2: true,
      }),
      windowBg: frame('xmas', 'window_bg_png'),
      iconBg: frame('xmas', 'icon_bg_png'),
      menuBarItem: decors('menuBarItemXmas'),
      sceneControlButton: decors('sceneControlButtonXmas'),
      episodeView: decors('episodeViewXmas'),
    },
  },
  valentines: {
    bundle: 'valentines',
    slots: {
      episodeView: () => (isProject('reedjaw', 'brothline') ? sceneDecors.episodeViewValentines : undefined),
      missionWindowDecors: decors('missionWindowValentines'),
      missionWindowTitleFont: () => FONTS.VALENTINE_MISSION_WINDOW_TITLE_TEXT,
    },
  },
  easter: {
    bundle: 'easter',
    slots: {
      menuBarItem: decors('menuBarItemEaster'),
      episodeView: decors('episodeViewEaster'),
      sceneControlButton: onMenuButton('sceneControlButtonEaster'),
      missionWindowDecors: decors('missionWindowEaster'),
    },
  },
  memorial: {
    bundle: 'memorial',
    slots: {
      menuBarItem: ({ name }) => (name === 'GoldItem' ? sceneDecors.menuBarItemMemorial : undefined),
      sceneControlButton: onMenuButton('sceneControlButtonMemorial'),
      missionWindowDecors: decors('missionWindowMemorial'),
    },
  },
  halloween: {
    bundle: 'halloween',
    slots: {
      windowDecors: ({ name }) => ({
        web_top: true,
        web_bottom: true,
        pumpkin_animation: true,
        ...halloweenWindows[name as string]?.(),
      }),
    },
  },
  black_friday: { bundle: 'black_friday', slots: {} },
};
