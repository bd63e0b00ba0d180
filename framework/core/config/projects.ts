import type { BasicSettings, ImageFontFace, Project } from './Config';
import type { GameType } from './gameKinds';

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

/** Games with levels on a map, and those without a map. */
const hose = { metha: 'hose', lives: true } satisfies BasicSettings;
const simple = { metha: 'simple', lives: true } satisfies BasicSettings;
const words = { metha: 'simple' } satisfies BasicSettings;
const merge = {
  metha: 'none',
  orientation: 'horizontal',
  lives: true,
  levelEditor: true,
} satisfies BasicSettings;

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
  quillmoor: { ...simple, languages: ['en'] },
  ashgrove: { ...simple, languages: ['en'] },
  lettervane: words,
  spotwhistle: { ...simple, ui: 'plaidui' },
  cardmarrow: { ...simple, levelEditor: true, leagues: [30, 60, 100, 200, 500, false] },
  trumpetal: { ...simple, languages: ['en'] },
  gumdrift: { ...hose, levelEditor: true, results: true, greetsEpisodes: true },
  candlewick: { ...hose, metha: 'farm', results: true },
  mistharbor: { ...hose, rpg: true },
  glyphwater: { ...hose, rpg: true },
  brothline: { ...words, metha: 'homefix', ui: 'plaidui' },
  reedjaw: { ...words, metha: 'hose', ui: 'cyanui' },
  spellbrook: words,
  laurelrun: { ...words, metha: 'knockout', lives: true, maxLives: 3 },
  whiskertumble: {
    ...words,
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
