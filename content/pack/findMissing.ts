/*
 * Finds the gaps between the names listed in `neededNames` and the content that the makers supply.
 * The sources are first grouped by bundle, then each needed bundle is checked against its group,
 * and the gaps of all bundles come back as one flat list. Skeletons are checked in two steps,
 * first for their existence and then for their animations.
 */
import type { BundleSource } from '../source';
import type { Maker } from './Maker';
import { type NeededNames, neededNames } from './neededNames';

/** Content that the game requests and no maker supplies. */
export interface Missing {
  bundle: string;
  kind: 'picture' | 'image' | 'skeleton' | 'sound' | 'document' | 'animation';
  key: string;
  /** Animations that the placeholder of a skeleton needs. */
  animations?: string[];
}

/** Compares the content of the makers with all names that the game uses. */
export function findMissing(makers: readonly Maker[]): Missing[] {
  // Several makers can contribute to the same bundle, so a name counts as supplied if one of them
  // has it.
  const sources = new Map<string, BundleSource[]>();
  for (const source of makers.flatMap((maker) => maker.bundles)) {
    sources.set(source.bundle, [...(sources.get(source.bundle) ?? []), source]);
  }
  // Only needed bundles are visited, so surplus content isn't reported. A bundle without sources
  // gets an empty list, and all its needed names are missing.
  return Object.entries(neededNames).flatMap(([bundle, needed]) =>
    missingIn(bundle, needed, sources.get(bundle) ?? []),
  );
}

function missingIn(bundle: string, needed: NeededNames, sources: BundleSource[]): Missing[] {
  const made = <T>(list: (source: BundleSource) => T[] | undefined) => sources.flatMap((source) => list(source) ?? []);
  const keys = (list: (source: BundleSource) => { key: string }[] | undefined) =>
    new Set(made(list).map(({ key }) => key));
  const absent = (kind: Missing['kind'], names: readonly string[] = [], have: ReadonlySet<string>): Missing[] =>
    names.filter((key) => !have.has(key)).map((key) => ({ bundle, kind, key }));

  const skeletons = new Map(made((source) => source.skeletons).map((skeleton) => [skeleton.key, skeleton]));
  const skeletonFaults = Object.entries(needed.skeletons ?? {}).flatMap(([key, animations]): Missing[] => {
    const skeleton = skeletons.get(key);
    // A missing skeleton is one entry that carries its animation names, instead of one entry per
    // animation.
    if (!skeleton) return [{ bundle, kind: 'skeleton', key, animations }];
    const have = new Set(Object.keys((skeleton.data() as { animations?: object }).animations ?? {}));
    // The key names both, such as `hero: idle` for the animation `idle` of the skeleton `hero`.
    return absent('animation', animations, have).map((missing) => ({ ...missing, key: `${key}: ${missing.key}` }));
  });
  // A document counts as supplied whether it is in `jsons` or in `inline`.
  return [
    ...absent(
      'picture',
      needed.pictures,
      keys((source) => source.pictures),
    ),
    ...absent(
      'image',
      needed.images,
      keys((source) => source.images),
    ),
    ...absent(
      'sound',
      needed.sounds,
      keys((source) => source.sounds),
    ),
    ...absent('document', needed.jsons, new Set(made((source) => Object.keys({ ...source.jsons, ...source.inline })))),
    ...skeletonFaults,
  ];
}
