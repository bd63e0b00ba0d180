import { drawing } from '../draw/drawing';
import type { BundleSource, FontSource, Picture, SkeletonSource, SoundSource } from '../source';
import type { Catalogue, CatalogueEntry } from './catalogue';
import type { Maker } from './Maker';

/** An image of a sprite sheet with its complete SVG text. */
export interface JoinedPicture {
  /** Name of the sprite frame: `game-merge-stand_ground.png`. */
  frame: string;
  picture: Picture;
  svg: string;
  /** The folder that drew the picture, for error messages. */
  origin: string;
  /** True for parts of skeletons: the skeleton file refers to them, so the manifest needn't. */
  hidden?: boolean;
}

export interface JoinedSound {
  source: SoundSource;
  /** The folder and the bundle of the source. Sounds of different bundles can have the same key. */
  folder: string;
  bundle: string;
}

/** The content of all makers for one bundle with files. */
export interface JoinedBundle {
  name: string;
  pictures: Map<string, JoinedPicture>;
  images: Map<string, JoinedPicture>;
  skeletons: Map<string, SkeletonSource>;
  sounds: Map<string, JoinedSound>;
  jsons: Map<string, () => unknown>;
  inline: Map<string, { url: string; data: () => unknown }>;
  fonts: Map<string, FontSource>;
  /** The folder that draws each image and skeleton, by frame or file name. */
  origins: Record<string, string>;
}

/** Keys that a virtual bundle takes from its target bundles. */
export interface BorrowedKeys {
  frames: Set<string>;
  jsons: Set<string>;
  urls: Set<string>;
}

export interface Joined {
  bundles: Map<string, JoinedBundle>;
  borrowed: Map<string, BorrowedKeys>;
}

/**
 * Distributes the content of all makers over the bundles with files. Content of a virtual bundle goes to each of its
 * target bundles.
 */
export function joinBundles(makers: readonly Maker[], catalogue: Catalogue): Joined {
  const bundles = new Map<string, JoinedBundle>();
  const borrowed = new Map<string, BorrowedKeys>();
  for (const [name, entry] of Object.entries(catalogue)) {
    if (entry.injectTo) borrowed.set(name, { frames: new Set(), jsons: new Set(), urls: new Set() });
    else bundles.set(name, emptyBundle(name));
  }
  for (const { folder, bundles: sources } of makers) {
    for (const source of sources) {
      const entry = catalogue[source.bundle];
      if (!entry) throw new Error(`${folder}: the catalogue has no bundle "${source.bundle}"`);
      const keys = borrowed.get(source.bundle);
      if (keys) borrow(keys, source, entry);
      for (const target of entry.injectTo ?? [source.bundle]) add(bundles.get(target)!, source, entry, folder);
    }
  }
  return { bundles, borrowed };
}

const emptyBundle = (name: string): JoinedBundle => ({
  name,
  pictures: new Map(),
  images: new Map(),
  skeletons: new Map(),
  sounds: new Map(),
  jsons: new Map(),
  inline: new Map(),
  fonts: new Map(),
  origins: {},
});

function borrow(keys: BorrowedKeys, source: BundleSource, { suffix = '' }: CatalogueEntry): void {
  for (const { key } of source.pictures ?? []) keys.frames.add(key + suffix);
  for (const { key } of source.skeletons ?? []) keys.jsons.add(key);
  for (const key of Object.keys({ ...source.jsons, ...source.inline })) keys.jsons.add(key);
  for (const { key } of [...(source.images ?? []), ...(source.sounds ?? [])]) keys.urls.add(key);
}

function add(bundle: JoinedBundle, source: BundleSource, { suffix = '' }: CatalogueEntry, folder: string): void {
  const group = source.bundle;
  const origin = `${folder} (${group})`;
  const join = (picture: Picture, key = picture.key, hidden = false): JoinedPicture => {
    const frame = `${bundle.name}-${group}-${key}.png`;
    if (!hidden) bundle.origins[frame] = folder;
    return { frame, picture, svg: svgOf(picture, origin), origin, hidden };
  };
  const once = <T>(map: Map<string, T>, kind: string, key: string, value: T, same?: (other: T) => boolean) => {
    const other = map.get(key);
    if (other && !same?.(other)) {
      throw new Error(
        `The ${kind} "${key}" of the bundle "${bundle.name}" is made twice, the second time by ${origin}`,
      );
    }
    if (!other) map.set(key, value);
  };
  const addPicture = (map: Map<string, JoinedPicture>, key: string, picture: JoinedPicture) =>
    once(map, 'picture', key, picture, ({ svg }) => svg === picture.svg);

  for (const picture of source.pictures ?? [])
    addPicture(bundle.pictures, picture.key + suffix, join(picture, picture.key + suffix));
  for (const picture of source.images ?? []) addPicture(bundle.images, picture.key, join(picture));
  for (const skeleton of source.skeletons ?? []) {
    once(bundle.skeletons, 'skeleton', skeleton.key, skeleton, (other) => other === skeleton);
    bundle.origins[`${bundle.name}-${skeleton.key}.json`] = folder;
    for (const part of skeleton.pictures ?? []) addPicture(bundle.pictures, part.key, join(part, part.key, true));
  }
  for (const sound of source.sounds ?? [])
    once(
      bundle.sounds,
      'sound',
      sound.key,
      { source: sound, folder, bundle: group },
      (other) => other.source === sound,
    );
  for (const [key, make] of Object.entries(source.jsons ?? {})) once(bundle.jsons, 'document', key, make);
  for (const [key, record] of Object.entries(source.inline ?? {})) once(bundle.inline, 'document', key, record);
  for (const [key, font] of Object.entries(source.fonts ?? {})) once(bundle.fonts, 'font', key, font);
}

const drawn = new WeakMap<Picture, string>();

/** Returns the complete SVG text of an image. An image in several sheets is composed once. */
export function svgOf(picture: Picture, origin: string): string {
  let svg = drawn.get(picture);
  if (svg === undefined) {
    try {
      svg = drawing(picture.width, picture.height, picture.svg);
    } catch (error) {
      throw new Error(`${origin} can't draw "${picture.key}": ${(error as Error).message}`, { cause: error });
    }
    drawn.set(picture, svg);
  }
  return svg;
}
