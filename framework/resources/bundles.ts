/** A font. `ranges[i]` is the Unicode range of the file `srcs[i]`. */
export interface FontDescriptor {
  type: 'font';
  name: string;
  srcs: string[];
  ranges?: string[];
}

/** A file to download. */
export type FileItem = string | FontDescriptor;

/** An empty record stands for a file that this build doesn't contain. */
export type ResourceItem = FileItem | { type?: undefined };

/** A bundle: textures, sounds and documents that are loaded and released together. */
export interface BundleEntry {
  urls: Record<string, ResourceItem>;
  /** Path of each document, by name. `getDocument` finds it there once the bundle is loaded. */
  jsons: Record<string, string>;
  /** Textures by name: "#" and the frame's name in the atlas. */
  frames: Record<string, string>;
  /**
   * Makes the bundle virtual, without files of its own: its names lead to the first of these bundles that is loaded.
   */
  injectTo?: string[];
  /** Bundles whose atlas is postponed. This bundle's atlas has what the first tutorial needs of them. */
  standsInFor?: string[];
  /** True while the atlas is postponed. */
  isSheetLate?: boolean;
  /** Loaded from the server each time, and never during the start. */
  noCache?: boolean;
  /** Never released. */
  storage?: boolean;
  /** The phone app loads its textures from the server. */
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

/** All bundles by name. Filled by the start and not changed afterwards. */
export const bundles: Record<string, BundleEntry | undefined> = {};
