/**
 * What the resource bundles are made from. Every maker of content exports a list of `BundleSource` records;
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
}

/** A skeletal animation in the Spine JSON format. Its attachments name pictures of the same bundle by their key. */
export interface SkeletonSource {
  key: string;
  data: () => object;
  /** Parts that only this skeleton uses. Keys must be unique in the bundle: begin them with the skeleton's key. */
  pictures?: Picture[];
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
}
