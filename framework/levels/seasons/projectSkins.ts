import type { ProjectName } from '../../core/config/projects';
import { styles } from '../../core/styles/styles';
import { missionTypes } from '../../data/missionTypes';

const { TYPE_LETTER, TYPE_BURN_NEARBY, TYPE_COLLECT_MARK, TYPE_COMBO } = missionTypes;

/** Decorations of windows by name: on, off, or on except in the listed windows, whose names are in lower case. */
export type Decorations = Record<string, boolean | readonly string[]>;

/** The looks of a season that a project defines itself. `createSeason` has the general rules for all others. */
export interface ProjectSkin {
  windows?: Decorations;
  /** Overrides for the windows of hard levels. */
  hardWindows?: Decorations;
  /** Changes of the season's general decorations for single windows, by the window's name in lower case. */
  singleWindows?: Record<string, Record<string, boolean>>;
  /** Frames of the season's bundle, by slot. */
  frames?: Record<string, string>;
  /** Tiled images of the season's bundle, by slot. */
  patterns?: Record<string, string>;
  /**
   * Type of the mission that the season dresses, with its icon and the animation of its rules. `star` returns the frame
   * of a flying item by its kind.
   */
  mission?: { type: number; icon: string; rules?: string; star?: (kind: unknown) => string };
  /** Animations that replace others: names in the season's bundle by links. A name with "#" is a link itself. */
  spines?: Record<string, string>;
  removeMissions?: readonly number[];
  /** Groups of texts that the season replaces. Without them, it replaces all texts that the dictionary has for it. */
  texts?: readonly (readonly string[])[];
  /** Texts of the season by the usual ones' keys, where the two keys differ. */
  otherTexts?: Record<string, string>;
  values?: Record<string, () => unknown>;
}

const share = <T>(names: string, value: T): Record<string, T> =>
  Object.fromEntries(names.split(' ').map((name) => [name, value]));

/** Windows without a decoration at their top. */
const withoutTop = ['missionwindow', 'extrawindow', 'victorywindow'];
const letterWindow = '@letter_tournament#json#json';
/** Returns the season's hero in the windows of tournaments. */
const findHero = (season: string) => () =>
  (styles[season] as { heroTitleAnimation?: unknown } | undefined)?.heroTitleAnimation;
/** Tournaments that pause while the season has one with its own marks, or its own tulips. */
const others = { marks: [TYPE_COMBO, TYPE_BURN_NEARBY], tulips: [TYPE_COLLECT_MARK, TYPE_COMBO] };
const letters = (icon: string) => ({ type: TYPE_LETTER, icon, rules: 'letter_rules_json' });
const tulips = (icon: string) => ({ type: TYPE_BURN_NEARBY, icon });

// ——— Replaced texts ———

const withPrefix = (prefix: string, keys: string) => keys.split(' ').map((key) => prefix + key);
const letterTrio = [
  'Missions.LetterTournament.Title',
  ...withPrefix('MissionRulesWindow.LetterTournament.', 'text2 text3'),
];
const letterFour = [...letterTrio, 'Missions.LetterTournament.Rules1'];
const extraMoves = (tournament: string) =>
  withPrefix('AddMovesWindow.', `mission.${tournament} missionGiveUp.${tournament}`);
const letterMoves = extraMoves('LetterTournament');
const wardrobe = [
  ...Array.from({ length: 12 }, (_, stage) => `WardrobeDialogue.stage${stage}.text0`),
  ...withPrefix('Wardrobe', 'DescText RulesText PrizeRewardTitle'),
];
const bouquet = (tournament: string) => [
  ...withPrefix(`Missions.${tournament}.`, 'Title Rules1 AnimationMainTextWin AnimationMainTextLose'),
  ...withPrefix(`Missions.${tournament}.`, 'AnimationMainTextInfo0 AnimationMainTextInfo1'),
];
const tulpanSix = bouquet('TulpanTournament');
const tulpanMoves = extraMoves('TulpanTournament');
const saleTitle = ['BoostersSaleWindow.title'];
const clovers = ['CloversTooltip'];

// ——— Christmas ———

const xmasWindow = { leaves_left: false, leaves_right: false, xmas_window_1: true, xmas_window_2: true };
const xmasWardrobe = { '@mission_icons#json#wardrobe_icon_json': 'wardrobe_sidebar_icon_json' };
const xmasBanner = { wardrobeWindowBanner: 'window_banner' };
const xmasLetters = letters('mission_letter_png');

// ——— Valentine's day ———

const valentinesWindow: Decorations = {
  ...share('valentines_decor_right valentines_decor_right2', ['leaderswindow']),
  ...share('valentines_decor_left valentines_decor_left2 valentines_decor_hearts', true),
  ...share('valentines_decor_top_1 valentines_decor_top_2 valentines_decor_top_3', true),
  ...share('valentines_decor_heart_top_1 valentines_decor_heart_top_2', true),
  ...share('valentines_decor_heart_top_3 valentines_decor_heart_top_4', true),
  ...share('gears_animation gears star present leaves_left leaves_right', false),
};
const valentinesIcon = { iconBg: 'valentines_icon_bg_png' };
const valentinesTulips = {
  '@tulpan_tournament#json#json': 'json',
  '@mission_icons#json#tulpan_tournament_json': 'icon_json',
};
const valentinesWardrobe = { '@mission_icons#json#wardrobe_icon_json': '@sidebar#json#wardrobe_valentine_icon_json' };
const valentinesLetters = letters('mission_icon_png');

// ——— Memorial day ———

/** `top`, `left` and `right` list further windows without the decoration at that place. */
const memorialWindow = ({ top = [] as string[], left = [] as string[], right = [] as string[] } = {}): Decorations => ({
  memorial_decor_top: ['wardrobewindow', 'wardroberuleswindow', 'wardrobereceivewindow', ...top],
  memorial_decor_bottom_left: ['favoritesalewindow', ...left],
  memorial_decor_bottom_right: ['favoritesalewindow', 'leaderswindow', ...right],
  ...share('leaves_right gears gears_animation', false),
});
const memorialTulips: ProjectSkin = {
  texts: [tulpanSix, tulpanMoves, saleTitle],
  windows: memorialWindow(),
  mission: tulips('mission_icon_png'),
  spines: {
    '@tulpan_tournament#json#json': 'json',
    '@mission_icons#json#tulpan_tournament_json': 'icon_json',
  },
  removeMissions: others.tulips,
};
const memorialLetters = letters('mission_icon_png');
const subscription = ['subscriptionwindow'];

// ——— Halloween ———

const halloweenLetters = letters('mission_letter_png');
const halloweenSpines = { [letterWindow]: 'halloween_mission_window_json' };
const noPumpkin = { pumpkin_animation: false };
const pumpkin = { pumpkin_animation: true };
/** Explanations that have the pumpkin in other games. */
const withoutPumpkin = share(
  'dailycupruleswindow slotmachineruleswindow battlepassruleswindow piggybankwindow',
  noPumpkin,
);

/** The seasons' looks by season and project. */
export const projectSkins: Record<string, Partial<Record<ProjectName, ProjectSkin>>> = {
  xmas: {
    reedjaw: {
      windows: {
        ...xmasWindow,
        xmas_decor_horizontal: ['victorywindow'],
        ...share('xmas_decor_right_top xmas_decor_left_top xmas_decor_vertical_right xmas_decor_vertical_left', true),
      },
      frames: xmasBanner,
    },
    whiskertumble: {
      texts: [letterTrio],
      windows: {
        ...xmasWindow,
        ...share('xmas_decor_left_top xmas_decor_right_top', ['victorywindow']),
        xmas_decor_bottom: ['leaderswindow'],
      },
      frames: xmasBanner,
      mission: xmasLetters,
      spines: { ...xmasWardrobe, [letterWindow]: 'mission_window_json' },
      values: { missionWindowHero: findHero('xmasNewStyles') },
    },
    cardmarrow: {
      texts: [letterTrio, letterMoves, clovers],
      windows: {
        ...xmasWindow,
        ...share('xmas_decor_left_top xmas_decor_center_top xmas_decor_right_top', true),
        xmas_decor_bottom: ['leaderswindow'],
      },
      frames: xmasBanner,
      mission: { ...xmasLetters, star: () => xmasLetters.icon },
      spines: { ...xmasWardrobe, [letterWindow]: 'xmas_mission_window_json' },
    },
    brothline: {
      texts: [letterFour, wardrobe],
      windows: xmasWindow,
      frames: xmasBanner,
      patterns: { sceneBg: 'pattern_bg_main_png', gameSceneBg: 'pattern_bg_main_png' },
      mission: xmasLetters,
      spines: xmasWardrobe,
    },
    gumdrift: { windows: xmasWindow, hardWindows: share('xmas_window_1 xmas_window_2', false), frames: xmasBanner },
    candlewick: { windows: xmasWindow, frames: xmasBanner },
  },
  valentines: {
    reedjaw: {
      texts: [letterFour],
      windows: valentinesWindow,
      frames: valentinesIcon,
      mission: valentinesLetters,
      spines: valentinesWardrobe,
    },
    brothline: {
      texts: [letterFour],
      windows: valentinesWindow,
      patterns: { gameSceneBg: 'valentines_pattern_bg_png' },
      mission: valentinesLetters,
      spines: valentinesWardrobe,
    },
    candlewick: {
      texts: [tulpanSix],
      windows: valentinesWindow,
      frames: { ...valentinesIcon, windowTitle: 'valentines_window_title_bg_png' },
      mission: tulips('mission_icon_png'),
      spines: valentinesTulips,
      removeMissions: others.tulips,
    },
    gumdrift: {
      texts: [tulpanSix, tulpanMoves],
      windows: valentinesWindow,
      frames: valentinesIcon,
      mission: tulips('mission_icon_png'),
      spines: valentinesTulips,
      removeMissions: others.tulips,
    },
    whiskertumble: {
      texts: [letterTrio],
      windows: { valentines_decor_bottom: ['leaderswindow'], valentines_decor_top: withoutTop },
      mission: valentinesLetters,
      spines: { [letterWindow]: 'mission_window_json' },
      values: { missionWindowHero: findHero('Valentines') },
    },
  },
  easter: {
    brothline: {
      texts: [letterFour],
      windows: share(
        'window_bottom_right_corner_2 window_bottom_right_corner_1 window_bottom_left_corner_2 window_bottom_left_corner_1',
        ['leaderswindow'],
      ),
      patterns: { gameSceneBg: 'pattern_bg' },
      mission: letters('letter_mission_icon'),
    },
    reedjaw: { texts: [letterFour], mission: letters('letter_mission_icon') },
    whiskertumble: {
      texts: [letterTrio],
      windows: { easter_decor_top: withoutTop, easter_decor_bottom: ['tellwindow', 'boosterssalewindow'] },
      mission: letters('letter_mission_icon'),
      spines: { [letterWindow]: 'mission_window_json' },
    },
    gumdrift: {
      texts: [bouquet('RoseTournament'), extraMoves('RoseTournament')],
      otherTexts: { 'AddMovesWindow.mission.TulpanTournament': 'Easter.AddMovesWindow.mission.RoseTournament' },
      windows: share('window_bottom_right window_bottom_left', true),
      mission: { type: TYPE_COLLECT_MARK, icon: 'rose_png' },
      spines: {
        '@rose_tournament#json#json': 'rose_tournament_json',
        '@mission_icons#json#rose_tournament_json': 'tournament_rose_icon_json',
      },
      removeMissions: others.marks,
    },
    candlewick: {
      texts: [tulpanSix, tulpanMoves],
      mission: tulips('tulpan_png'),
      spines: {
        '@tulpan_tournament#json#json': 'tulpan_tournament_json',
        '@mission_icons#json#tulpan_tournament_json': 'tournament_tulpan_icon_json',
      },
      removeMissions: others.tulips,
      values: { tulpanScale: () => 0.9 },
    },
  },
  memorial: {
    ...share('candlewick gumdrift', memorialTulips),
    brothline: {
      texts: [letterFour, saleTitle],
      windows: memorialWindow({
        top: subscription,
        left: [...subscription, 'hometaskswindow'],
        right: [...subscription, 'hometaskswindow'],
      }),
      mission: memorialLetters,
    },
    reedjaw: {
      texts: [letterFour, wardrobe, saleTitle],
      windows: memorialWindow({ top: subscription, left: subscription, right: subscription }),
      mission: memorialLetters,
    },
    whiskertumble: {
      texts: [letterTrio],
      windows: memorialWindow({
        top: ['victorywindow'],
        left: ['leaderswindow', ...subscription, 'treasuresearchwindow', 'tellwindow', 'victorywindow'],
      }),
      mission: memorialLetters,
      spines: { [letterWindow]: 'mission_window_json' },
    },
  },
  halloween: {
    ...share('candlewick gumdrift', { texts: [saleTitle] }),
    brothline: {
      texts: [saleTitle],
      singleWindows: { victorywindow: { web_top: false, ...noPumpkin }, extrawindow: { web_top: false } },
    },
    laurelrun: { singleWindows: { knockoutwindow: noPumpkin } },
    spotwhistle: { texts: [saleTitle], singleWindows: share('knockoutwindow missionwindow', noPumpkin) },
    whiskertumble: {
      texts: [saleTitle, letterFour],
      singleWindows: {
        ...withoutPumpkin,
        ...share('dailycupleaderswindow cryptexwindow victorywindow', noPumpkin),
        backgroundswindow: { web_bottom: false, ...noPumpkin },
        ...share('dailytaskswindow levelstartwindow settingswindow', pumpkin),
      },
      mission: { ...halloweenLetters, star: (kind) => `mission_star_${kind}_png` },
      spines: halloweenSpines,
    },
    cardmarrow: {
      texts: [saleTitle, clovers, letterTrio, letterMoves],
      singleWindows: {
        ...withoutPumpkin,
        missionwindow: { web_top: false },
        victorywindow: { web_top: false, ...noPumpkin },
      },
      mission: { ...halloweenLetters, star: () => halloweenLetters.icon },
      spines: halloweenSpines,
    },
  },
};
