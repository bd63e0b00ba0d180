/**
 * The sources of the resource bundles. Every maker of content exports a list of `BundleSource` records;
 * the packer joins those of one bundle, draws them and writes `res/packed`.
 */

/** One picture of a sheet, drawn as SVG. */
export interface Picture {
  /** The key under which the game asks for it: `window_bg_png`. */
  key: string;
  /** Size in style units, which are pixels of the sheet. */
  width: number;
  height: number;
  /** SVG markup for a box of that size; y grows downwards, (0, 0) is the upper left corner. */
  svg: () => string;
  /** The place in the picture that the game puts on the cell's centre, as shares from the lower left corner. */
  foot?: { x: number; y: number };
  /** Runs over its box on purpose, such as a tile that is cut out of a larger drawing. Others are refused when they do. */
  bleeds?: boolean;
  /** How many of its colours it keeps, 1..100; 84 when absent, which no eye sees on a phone. */
  quality?: number;
}

/** A skeletal animation in the Spine JSON format. Its attachments name pictures of the same bundle by their key. */
export interface SkeletonSource {
  key: string;
  data: () => object;
  /** Parts that only this skeleton uses. Keys must be unique in the bundle: begin them with the skeleton's key. */
  pictures?: Picture[];
  /** As for a picture. */
  foot?: { x: number; y: number };
}

/** One sound: mono samples between -1 and 1 at `SAMPLE_RATE`. */
export interface SoundSource {
  key: string;
  samples: () => Float32Array;
  /** Music: longer, packed with fewer bits a second. */
  music?: boolean;
}

export const SAMPLE_RATE = 44100;

export interface BundleSource {
  bundle: string;
  /** Pictures of the bundle's sheet. */
  pictures?: Picture[];
  /** Large pictures in files of their own (backgrounds, the particle texture). */
  images?: Picture[];
  skeletons?: SkeletonSource[];
  sounds?: SoundSource[];
  /** JSON documents by key: particles, levels, dictionaries. */
  jsons?: Record<string, () => unknown>;
  /** Documents that stand in the manifest itself, because the game reads them while it starts. */
  inline?: Record<string, { url: string; data: () => unknown }>;
  fonts?: Record<string, FontSource>;
  /** Finds faults in what the maker made, one sentence each. Any of them stops the packer. */
  check?: () => string[];
}

/** A font family in several files; each serves the characters of its `range`, written as in CSS. */
export interface FontSource {
  name: string;
  files: { path: string; range: string }[];
}
