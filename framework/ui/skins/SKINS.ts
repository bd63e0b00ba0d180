import { bundles } from '../../resources/bundles';
import { sceneDecors } from './SceneDecors';

/** What a season changes: answers to the questions that views ask while they are built. */
export interface Skin {
  /** The bundle with the season's art. */
  bundle?: string;
  slots: Record<string, (argument: Record<string, unknown>) => unknown>;
}

const noTexts = {};

/** A picture of a season's bundle, where the bundle has it. */
const frame = (bundle: string, name: string) => () => bundles[bundle]?.frames?.[name] && `@${bundle}#frame#${name}`;
const decors = (name: string) => () => sceneDecors[name];
const onMenuButton =
  (name: string) =>
  ({ opensMenu }: Record<string, unknown>) =>
    opensMenu ? sceneDecors[name] : undefined;

/**
 * The looks of the seasons, by the name of their event. Without an event the default one holds: it gives back what
 * the asker has chosen.
 */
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
      windowBg: frame('xmas', 'window_bg_png'),
      iconBg: frame('xmas', 'icon_bg_png'),
      menuBarItem: decors('menuBarItemXmas'),
      sceneControlButton: decors('sceneControlButtonXmas'),
    },
  },
  valentines: { bundle: 'valentines', slots: {} },
  easter: {
    bundle: 'easter',
    slots: {
      menuBarItem: decors('menuBarItemEaster'),
      sceneControlButton: onMenuButton('sceneControlButtonEaster'),
    },
  },
  memorial: {
    bundle: 'memorial',
    slots: {
      menuBarItem: ({ name }) => (name === 'GoldItem' ? sceneDecors.menuBarItemMemorial : undefined),
      sceneControlButton: onMenuButton('sceneControlButtonMemorial'),
    },
  },
  halloween: { bundle: 'halloween', slots: {} },
  black_friday: { bundle: 'black_friday', slots: {} },
};
