import { missionTypes } from '../../data/missionTypes';
import { bundles } from '../../resources/bundles';
import { parseVirtualLink } from '../../resources/virtualLinks';
import { decorateWindow } from './decorateWindow';
import { sceneDecors } from './SceneDecors';
import type { Skin } from './SKINS';

const { TYPE_COMBO, TYPE_COLLECT_MARK, TYPE_BURN_NEARBY } = missionTypes;
/** Tournaments that take turns. */
const TOURNAMENTS = [TYPE_COMBO, TYPE_COLLECT_MARK, TYPE_BURN_NEARBY];

/** Icon of the tournament for letters. The side bar's bundle has those of the seasons. */
const LETTER_ICON = '@mission_icons#json#letter_tournament_json';

interface SeasonNames {
  bundle: string;
  /** Last part of the names of the season's lists in `sceneDecors`: "menuBarItemEaster", or "menuBarGoldItemEaster". */
  decors: string;
  /**
   * First part of the keys of texts that replace others, for example "Xmas" in "Xmas.CloversTooltip". In lower case, it
   * begins the name of the season's icon in the side bar: "xmas_letter_json".
   */
  texts: string;
}

/**
 * Creates the skin of a season. Each game decides what changes by what its bundle, its decorations and its dictionary
 * contain: everything else keeps its usual look. `slots` replaces single rules.
 *
 * | in the season's bundle | replaces |
 * |---|---|
 * | `window_bg_png`, `window_title_bg_png`, `icon_bg_png` | frames of windows, titles and side bar icons |
 * | `scene_pattern_bg`, `game_pattern_bg`, `background_music_game` | background of scenes and levels, music of levels |
 * | `mission_icon_3_png`, `mission_star0_png`, `rules_3_json` | items and rules of the mission with this type |
 * | `hero_json` and others | animations of the same name |
 * | `wardrobe_window_banner` | banner of the wardrobe |
 * | `A_hero_spine_json` and others, `xmas_marks_json` | heroes by colour, marks of cards |
 */
export function createSeason({ bundle, decors, texts }: SeasonNames, slots: Skin['slots'] = {}): Skin {
  const find = (kind: 'frame' | 'json' | 'url', name: string) =>
    bundles[bundle]?.[`${kind}s`]?.[name] && `@${bundle}#${kind}#${name}`;
  const findPattern = (name: string) => {
    const pattern = find('url', name);
    return pattern && { pattern };
  };
  const findLetterIcon = () => {
    const name = `${texts.toLowerCase()}_letter_json`;
    return bundles.sidebar?.jsons[name] && `@sidebar#json#${name}`;
  };
  const findIcon = (type: unknown) => find('frame', `mission_icon_${type}_png`);
  return {
    bundle,
    slots: {
      localization: ({ key }) => `${texts}.${key}`,
      windowDecors: (window) => decorateWindow(bundle, window),
      windowBg: () => find('frame', 'window_bg_png'),
      windowTitle: () => find('frame', 'window_title_bg_png'),
      iconBg: () => find('frame', 'icon_bg_png'),
      sceneBg: () => findPattern('scene_pattern_bg'),
      gameSceneBg: () => findPattern('game_pattern_bg'),
      gameAudio: () => find('url', 'background_music_game'),
      spine: ({ json }) =>
        json === LETTER_ICON ? findLetterIcon() : find('json', parseVirtualLink(json as string).id),
      menuBarItem: ({ name }) => sceneDecors[`menuBar${name}${decors}`] ?? sceneDecors[`menuBarItem${decors}`],
      sceneControlButton: () => sceneDecors[`sceneControlButton${decors}`],
      toolbarDecors: () => sceneDecors[`toolbarView${decors}`],
      episodeView: () => sceneDecors[`episodeView${decors}`],
      missionWindowDecors: () => sceneDecors[`missionWindow${decors}`],
      missionIcon: ({ type }) => findIcon(type),
      missionStar: ({ type }) => find('frame', `mission_star${type}_png`),
      missionRulesWindow: ({ type }) => find('json', `rules_${type}_json`),
      // A season dresses one tournament, and the others pause.
      removeMissions: () => {
        const usual = TOURNAMENTS.filter((type) => !findIcon(type));
        return usual.length < TOURNAMENTS.length ? usual : undefined;
      },
      hero: ({ color }) => find('json', `${color}_hero_spine_json`),
      cardMarkSpine: ({ type }) => (type === 'mission' ? find('json', `${bundle}_marks_json`) : undefined),
      progressViewDecor: () => sceneDecors[`progressViewDecor${decors}`] ?? sceneDecors[`progressView${decors}`],
      episodeViewTitle: () => sceneDecors[`episodeViewTitle${decors}`],
      wardrobeWindowBanner: () => find('frame', 'wardrobe_window_banner'),
      ...slots,
    },
  };
}
