/**
 * The sources of the resource bundles. Every maker, a folder of `content/`, exports a list of `BundleSource` records;
 * the packer combines those of one bundle, draws their images and writes `res/packed`.
 */

/** One picture of a sheet, drawn as SVG. */
export interface Picture {
  /** The key that the game uses, such as `window_bg_png`. */
  key: string;
  /** Size in style units, which are pixels of the sheet. */
  width: number;
  height: number;
  /** SVG markup. (0, 0) is the upper left corner; y grows downwards. */
  svg: () => string;
  /** The point of the image that stands on the cell's centre, as fractions from the lower left corner. */
  foot?: { x: number; y: number };
  /**
   * True when the drawing exceeds the image on purpose, such as a tile cut out of a larger drawing. Otherwise this is
   * an error.
   */
  bleeds?: boolean;
  /** Colour quality of the compressed image, from 1 to 100. The default of 84 shows no difference on a phone. */
  quality?: number;
}

/** A skeletal animation in the Spine JSON format. Its attachments are keys of images in the same bundle. */
export interface SkeletonSource {
  key: string;
  data: () => object;
  /** Parts that only this skeleton uses. Keys must be unique in the bundle: begin them with the skeleton's key. */
  pictures?: Picture[];
  /** Like `foot` of an image. */
  foot?: { x: number; y: number };
}

/** One sound: mono samples between -1 and 1 at `SAMPLE_RATE`. */
export interface SoundSource {
  key: string;
  samples: () => Float32Array | Promise<Float32Array>;
  /** True for music, which is compressed more. */
  music?: boolean;
}

export const SAMPLE_RATE = 44100;

export interface BundleSource {
  bundle: string;
  /** Images in the bundle's sprite sheet. */
  pictures?: Picture[];
  /** Large images in files of their own, such as backgrounds. */
  images?: Picture[];
  skeletons?: SkeletonSource[];
  sounds?: SoundSource[];
  /** JSON documents by key: particles, levels, dictionaries. */
  jsons?: Record<string, () => unknown>;
  /** Documents that are part of the manifest, because the game reads them while it starts. */
  inline?: Record<string, { url: string; data: () => unknown }>;
  fonts?: Record<string, FontSource>;
  /** Returns the content's faults, one sentence each. Any fault stops the packer. */
  check?: () => string[];
}

/** A font family in several files; each serves the characters of its `range`, written as in CSS. */
export interface FontSource {
  name: string;
  files: { path: string; range: string }[];
}
