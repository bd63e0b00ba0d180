import type { MoneyProductRow } from '../../store/MoneyProducts';
import type { Feature } from './features';
import type { GameType } from './gameKinds';
import type { PlatformBlocks } from './platformBlocks';
import type { PlatformName, PlatformSection } from './platforms';
import type { prices } from './prices';
import type { ProjectName } from './projects';

/** A font whose glyphs are images: its name in style tables, the bundle that holds it, its size in points. */
export interface ImageFontFace {
  name: string;
  bundle: string;
  size: number;
  /** The size before styles were scaled to the screen. The names of the image files contain it. */
  originalSize?: string;
}

/** Settings of a game that hold on all platforms. */
export interface BasicSettings {
  /** The "metha" game around the levels, such as building a house. The merge game has none. */
  metha: 'none' | 'simple' | 'hose' | 'farm' | 'homefix' | 'knockout';
  /** Vertical when not given. */
  orientation?: 'horizontal';
  /** Also used as the key of its translation. */
  title?: string;
  /** True when playing costs energy. */
  lives?: boolean;
  /** Lives of a player with full energy; 5 by default. */
  maxLives?: number;
  /** Features beside those that `features.ts` lists for a published game. */
  features?: readonly Feature[];
  languages?: string[];
  leagues?: (number | false)[];
  fonts?: ImageFontFace[];
  levelEditor?: boolean;
  /** True when the map shows the stars of passed levels, which can be played again for more. */
  results?: boolean;
  /** True when a window greets the player at the start of each episode. */
  greetsEpisodes?: boolean;
  rpg?: boolean;
  ui?: string;
  changeLevelsDisabled?: boolean;
  pixijs?: boolean;
  /** Prefix of the URLs of all static files. */
  staticUrl?: string;
  /** URL of the game server. Without it, the game runs without a server. */
  deployment?: string;
  fakeRestApiURL?: string;
  xsollaProjectId?: string;
  adjust?: { token: string; purchaseToken: string; events: Record<string, string> };
  yodo1ads?: { appKey: string };
  /** Addresses of the terms of service and the privacy policy. */
  terms?: string;
  privacy?: string;
  /** Changes of the product catalogue: some fields of a product, or false for one that this build doesn't sell. */
  products?: Record<string, Partial<MoneyProductRow> | false>;
  /** Errors that contain one of these texts aren't reported, such as the host names of foreign scripts in the page. */
  ignoredErrors?: string[];
  /** Number of invented participants in the cup's table, in debug mode. */
  cupPlayers?: number;
  /** URL of the platform's profile images up to the player's id, for senders who aren't known as friends. */
  portraitStore?: string;
  /** Host of Facebook's profile images, whose URLs expire. */
  portraitHost?: string;

  // Modes of development pages.
  adminMode?: boolean;
  editorMode?: boolean;
  wysiwygMode?: boolean;
  nologin?: boolean;
  /** Task of a local test runner, which gets the error reports. */
  workerTaskId?: string;
}

/** A game of the family: its settings, and its ids on each platform. */
export interface Project {
  basic: BasicSettings;
  platforms?: Partial<Record<PlatformName, PlatformSection>>;
}

/** Settings of the engine, for development. */
export interface EngineConfig {
  /** Shows the frame rate in a corner. */
  showFPS?: boolean;
  /** Largest number of frames per second: as many as the screen has when missing. */
  frameRate?: number;
  /** Loads all files past the browser's cache. */
  noCache?: boolean;
  /** Keeps the canvas content between frames, so that it can be read at any time. Slower; always on in debug mode. */
  preserveDrawingBuffer?: boolean;
}

/** The settings that a page passes to the game before it starts. */
export interface PageConfig extends EngineConfig {
  version: string;
  projectName: string;
  /** Name of the platform that the page was built for. When missing, `calcSource` finds it from the URL. */
  source?: string;
  staticUrl?: string;
  debugMode?: boolean;
  /** Host name of our test deployment, or a part of it. */
  stagingHost?: string;
  /** True when the page was built for the phone apps. It may still be open in a browser: `isInsideApp` tells. */
  isNative?: boolean;
  useStandFbAppId?: boolean;
  /** Ids, URLs and keys. They come with a build and never stand in the code. */
  settings?: Partial<BasicSettings>;
  /** This game's ids on each platform. */
  platforms?: Project['platforms'];
  /** The same for our other games, by project key; the game links to them. */
  otherGames?: Record<string, Project['platforms']>;
  /** Base URLs of the platforms' pages. */
  hosts?: Record<string, string>;
  /** Parts of the page's URL by which some platforms are recognised, because they open the game in a frame. */
  hostMarks?: HostMarks;
  /** URL of a developer's own server for the page's reports, in place of the game server's on localhost. */
  localServer?: string;
}

/** The content of `build.json`; all other settings are the same for every build. */
export type Build = Partial<Omit<PageConfig, 'version'>>;

export type HostMarks = Partial<Record<'vk' | 'nk' | 'fotostrana' | 'mbga', string>>;

/** All settings that are known before the game starts. */
export interface Config extends BasicSettings, EngineConfig, Partial<PlatformBlocks> {
  /** Key of the project in `projects`. */
  name: ProjectName;
  /** The type and the subtype follow from the game's kind: see `gameKinds`. */
  type: GameType;
  subtype?: string;
  /** Prefix of every storage key. */
  prefix: string;
  version: string;
  /** Platform that the player came from: a key of `sources`. */
  source: string;
  /** Links to our other games, by project key and by the player's source. */
  projectLinks: Record<string, Record<string, string>>;
  debugMode: boolean;
  stagingHost?: string;
  isNative: boolean;
  useStandFbAppId: boolean;
  restApiURL: string;
  staticUrl: string;
  languages: string[];
  leagues: (number | false)[];
  prices: typeof prices;
  /** The kind of page that an Instant game runs in. */
  platform?: string;
}
