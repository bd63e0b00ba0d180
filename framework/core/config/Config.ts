import type { PlatformBlocks } from './platformBlocks';
import type { PlatformName, PlatformSection } from './platforms';
import type { prices } from './prices';

export type GameType = 'merge' | 'match3' | 'board' | 'solitaire' | 'differences';

/** A lettering of pictures: its name in style tables, the bundle that holds it, its size in points. */
export interface ImageFontFace {
  name: string;
  bundle: string;
  size: number;
  /** The size before style values were fitted to the screen: pictures are named by it. */
  originalSize?: string;
}

/** What all platforms of one game have in common. */
export interface BasicSettings {
  type: GameType;
  /** A variant of the type. */
  subtype?: string;
  /** The game around the levels; the merge game has none. */
  metha: 'none' | 'simple' | 'hose' | 'farm' | 'homefix' | 'knockout';
  /** Missing means upright. */
  orientation?: 'horizontal';
  /** Also the key of its translated text. */
  title?: string;
  /** Whether playing costs energy. */
  lives?: boolean;
  languages?: string[];
  leagues?: (number | false)[];
  /** Letterings made of pictures. */
  fonts?: ImageFontFace[];
  levelEditor?: boolean;
  results?: boolean;
  rpg?: boolean;
  ui?: string;
  changeLevelsDisabled?: boolean;
  pixijs?: boolean;
  /** Before the addresses of all static files. */
  staticUrl?: string;
  /** The address of the game server. Without one the game does without a server. */
  deployment?: string;
  fakeRestApiURL?: string;
  xsollaProjectId?: string;
  adjust?: { token: string; purchaseToken: string; events: Record<string, string> };
  yodo1ads?: { appKey: string };
  /** Errors with one of these texts aren't ours, such as the names of hosts whose scripts run in our page too. */
  ignoredErrors?: string[];
  /** Where Facebook keeps its players' pictures, whose addresses run out. */
  portraitHost?: string;
}

/** One game of the family: its settings, and what each platform gave us for it. */
export interface Project {
  basic: BasicSettings;
  platforms?: Partial<Record<PlatformName, PlatformSection>>;
}

/** What the page says before the game starts. */
export interface PageConfig {
  version: string;
  projectName: string;
  /** The platform that the page was made for. Missing where the page's address tells it. */
  source?: string;
  staticUrl?: string;
  debugMode?: boolean;
  /** Made for the phone's app, though it may be opened in a browser. Whether it runs in the app says `isInsideApp`. */
  isNative?: boolean;
  useStandFbAppId?: boolean;
  /** Identifiers, addresses and keys, which come with a build and never with the code. */
  settings?: Partial<BasicSettings>;
  /** What each platform knows the game by. */
  platforms?: Project['platforms'];
  /** The same of our other games, by their keys. The player is led to them. */
  otherGames?: Record<string, Project['platforms']>;
  /** Where each platform's pages are. */
  hosts?: Record<string, string>;
  /** What in the page's address gives a platform away that opens the game in a frame of its own. */
  hostMarks?: HostMarks;
}

/** What `build.json` says of a build; the rest is the same for all. */
export type Build = Partial<Omit<PageConfig, 'version'>>;

export type HostMarks = Partial<Record<'vk' | 'nk' | 'fotostrana' | 'mbga', string>>;

/** Everything that is settled before the game starts. */
export interface Config extends BasicSettings, Partial<PlatformBlocks> {
  /** The project's key. */
  name: string;
  /** Every storage key begins with it. */
  prefix: string;
  version: string;
  source?: string;
  hostMarks: HostMarks;
  /** Where players find our other games, by their keys and the player's source. */
  projectLinks: Record<string, Record<string, string>>;
  debugMode: boolean;
  isNative: boolean;
  useStandFbAppId: boolean;
  restApiURL: string;
  staticUrl: string;
  languages: string[];
  leagues: (number | false)[];
  prices: typeof prices;
  // Modes of development pages.
  adminMode?: boolean;
  editorMode?: boolean;
  wysiwygMode?: boolean;
  nologin?: boolean;
  workerTaskId?: string;
  /** Which kind of page an Instant game runs in. */
  platform?: string;
}
