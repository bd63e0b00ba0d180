import { isUprightScreen } from '../../../engine';
import { addFonts } from '../../core/styles/addFonts';
import { COLORS } from '../../core/styles/COLORS';
import { Color } from '../../core/styles/Color';
import { FONTS } from '../../core/styles/FONTS';
import { styles } from '../../core/styles/styles';
import { bundles } from '../../resources/bundles';
import type { Window } from '../window/Window';
import { createSeason } from './createSeason';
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

/** Returns a value of a style table that only some games have. */
const readStyle = (table: string, key: string) => (styles[table] as Record<string, unknown> | undefined)?.[key];

/** Decorates only the button that opens the menu. */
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

/** Halloween decorations of some windows, instead of the pumpkin and cobwebs. Games add their own in `projectSkins`. */
const halloweenWindows: Record<string, (window: Record<string, unknown>) => Record<string, boolean>> = {
  minigamewindow: () => ({ web_top: false, web_bottom: false }),
  dailytaskswindow: () => withOwls,
  leaderswindow: () => withOwls,
  // Its rules have the same name, but no help button.
  piggybankwindow: ({ window }) => ((window as Window).helpButton ? withOwls : {}),
  missionruleswindow: () => {
    const isUpright = isUprightScreen();
    return { ...withOwls, forest: isUpright, owls_animation: isUpright };
  },
  restartwindow: () => withCandles,
  settingswindow: () => withCandles,
  levelstartwindow: () => withCandles,
  losewindow: () => withCandles,
  questwindow: () => ({ pumpkin_animation: false }),
  buildingstartwindow: () => ({ web_top: false }),
  ruleswindow: () => ({ pumpkin_animation: false }),
};

const saleWindows = ['favoritesalewindow', 'boosterssalewindow'];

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
      missionWindowTitleFont: () => FONTS.MISSION_WINDOW_TITLE_TEXT ?? readStyle('MissionWindow', 'titleFont'),
      missionWindowHero: () => readStyle('MissionWindow', 'heroTitleAnimation'),
      tulpanScale: () => readStyle('TulpanCellView', 'scale'),
    },
  },
  xmas: createSeason(
    { bundle: 'xmas', decors: 'Xmas', texts: 'Xmas' },
    {
      menuBarItem: ({ name }) => (name === 'LivesItem' && sceneDecors.livesViewXmas) || sceneDecors.menuBarItemXmas,
      progressViewDecor: () => sceneDecors.progressViewDecor,
    },
  ),
  valentines: createSeason(
    { bundle: 'valentines', decors: 'Valentines', texts: 'Valentine' },
    { missionWindowTitleFont: () => FONTS.VALENTINE_MISSION_WINDOW_TITLE_TEXT },
  ),
  easter: createSeason(
    { bundle: 'easter', decors: 'Easter', texts: 'Easter' },
    {
      sceneControlButton: onMenuButton('sceneControlButtonEaster'),
      missionMarkIcon: () => {
        const rose = `rose_${Math.random() < 0.5 ? 1 : 2}`;
        return bundles.easter?.frames[rose] && `@easter#frame#${rose}`;
      },
    },
  ),
  memorial: createSeason(
    { bundle: 'memorial', decors: 'Memorial', texts: 'Memorial' },
    {
      menuBarItem: ({ name }) => (name === 'GoldItem' ? sceneDecors.menuBarItemMemorial : undefined),
      sceneControlButton: onMenuButton('sceneControlButtonMemorial'),
    },
  ),
  halloween: createSeason(
    { bundle: 'halloween', decors: 'Halloween', texts: 'Halloween' },
    {
      windowDecors: (window) => ({
        web_top: true,
        web_bottom: true,
        pumpkin_animation: true,
        ...halloweenWindows[window.name as string]?.(window),
      }),
    },
  ),
  black_friday: {
    bundle: 'black_friday',
    slots: {
      // The usual decorations stay.
      windowDecors: ({ name, decors }) =>
        saleWindows.includes(name as string)
          ? { ...(decors as object), black_friday_balloon: true, black_friday_label: true }
          : undefined,
    },
  },
};
