import type { BasicSettings, GameType, ImageFontFace, Project } from './Config';

/** Languages of a game that lists none itself. */
const languages = ['en', 'fr', 'ru', 'de', 'es', 'pt', 'it', 'nl', 'ar', 'ja', 'ko', 'tr', 'zh', 'pl', 'lv'];
const languagesByType: Partial<Record<GameType, string[]>> = {
  board: ['en', 'fr', 'ru', 'de', 'es', 'it', 'ja', 'nl'],
};

/**
 * The number of passed levels at which a player enters the next league. `false` marks the last one, which has no end.
 */
const leagues = [30, 60, 100, 200, 500, 1000, false as const];

export const defaults = { languages, languagesByType, leagues };

const match3: BasicSettings = { type: 'match3', metha: 'hose', lives: true };
const board: BasicSettings = { type: 'board', metha: 'simple' };
const solitaire: BasicSettings = { type: 'solitaire', metha: 'simple', lives: true };
const merge: BasicSettings = {
  type: 'merge',
  metha: 'none',
  orientation: 'horizontal',
  lives: true,
  levelEditor: true,
};

const fonts: ImageFontFace[] = [
  { name: 'nostroke', bundle: 'digits', size: 56 },
  { name: 'default', bundle: 'digits', size: 41 },
  { name: 'default', bundle: 'digits', size: 56 },
  { name: 'default', bundle: 'digits', size: 72 },
  { name: 'formal', bundle: 'admin', size: 21 },
];

/** All games that share this framework, by project key. */
const settings = {
  hollowmere: { ...merge, title: 'Hollowmere', fonts },
  brindlepath: merge,
  quillmoor: { ...match3, metha: 'simple', languages: ['en'] },
  ashgrove: { ...match3, metha: 'simple', languages: ['en'] },
  lettervane: { ...board, subtype: 'stacks' },
  spotwhistle: { type: 'differences', subtype: 'knockoutGame', metha: 'simple', lives: true, ui: 'plaidui' },
  cardmarrow: { ...solitaire, levelEditor: true, leagues: [30, 60, 100, 200, 500, false] },
  trumpetal: { ...solitaire, languages: ['en'] },
  gumdrift: { ...match3, levelEditor: true, results: true, greetsEpisodes: true },
  candlewick: { ...match3, metha: 'farm', results: true },
  mistharbor: { ...match3, rpg: true },
  glyphwater: { ...match3, rpg: true },
  brothline: { ...board, metha: 'homefix', ui: 'plaidui' },
  reedjaw: { ...board, metha: 'hose', ui: 'cyanui' },
  spellbrook: board,
  laurelrun: { ...board, metha: 'knockout', lives: true },
  whiskertumble: {
    ...board,
    subtype: 'stacks',
    levelEditor: true,
    languages: ['en', 'fr', 'ru', 'it', 'de', 'es', 'nl', 'pt', 'ja', 'ko'],
    changeLevelsDisabled: true,
    pixijs: false,
  },
} satisfies Record<string, BasicSettings>;
export type ProjectName = keyof typeof settings;

/** The ids on the platforms are added by the build; without them a game is published nowhere. */
export const projects: Record<string, Project> = Object.fromEntries(
  Object.entries(settings).map(([name, basic]) => [name, { basic }]),
);
