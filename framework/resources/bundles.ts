/** A font of a bundle; `ranges[i]` says which letters the i-th file holds. */
export interface FontDescriptor {
  type: 'font';
  name: string;
  srcs: string[];
  ranges?: string[];
}

/** Something to download. */
export type FileItem = string | FontDescriptor;

/** An empty record stands for something that this build doesn't ship. */
export type ResourceItem = FileItem | { type?: undefined };

/** A bundle of pictures, sounds and documents that are loaded and released together. */
export interface BundleEntry {
  urls: Record<string, ResourceItem>;
  /** Documents by name: the path under which each is found once the bundle is loaded. */
  jsons: Record<string, string>;
  /** Pictures by name: "#" and the frame's name in the sheet. */
  frames: Record<string, string>;
  /** A bundle without files of its own: its contents are found in the first of these that is loaded. */
  injectTo?: string[];
  /** Its sheet has what a new player's first lesson shows of these bundles, whose own sheets come meanwhile. */
  standsInFor?: string[];
  /** Its sheet is still to come. */
  isSheetLate?: boolean;
  /** Comes fresh from the server each time, and never with the start. */
  noCache?: boolean;
  /** Stays once it is loaded. */
  storage?: boolean;
  /** Phones fetch its pictures from the server. */
  external?: boolean;
  episodeNo?: number | string;
  levelsAmount?: number;
  hard?: number[];
  tricky?: number[];
  mapSize?: { width: number; height: number };
  language?: string;
  levelPositions?: string;
  title?: string;
}

/** Every resource of the game is found here, by bundle and name. The start fills it; afterwards it doesn't change. */
export const bundles: Record<string, BundleEntry | undefined> = {};
