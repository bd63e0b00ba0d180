import type { Maker } from '../pack/Maker';
import type { BundleSource } from '../source';

/** Parts of a bundle that a game can replace by its own with the same key. */
const KINDS = ['pictures', 'images', 'skeletons', 'sounds'] as const;

const listParts = (source: BundleSource): string[] =>
  KINDS.flatMap((kind) => (source[kind] ?? []).map(({ key }) => `${source.bundle} ${kind} ${key}`));

/** Leaves out the shared images, animations and sounds that the game makes itself. */
export function withoutReplaced(shared: readonly Maker[], own: readonly Maker[]): Maker[] {
  const replaced = new Set(own.flatMap(({ bundles }) => bundles.flatMap(listParts)));
  const keepOthers = (source: BundleSource): BundleSource => {
    const parts = KINDS.map((kind) => [
      kind,
      source[kind]?.filter(({ key }) => !replaced.has(`${source.bundle} ${kind} ${key}`)),
    ]);
    return { ...source, ...Object.fromEntries(parts) };
  };
  return shared.map((maker) => ({ ...maker, bundles: maker.bundles.map(keepOthers) }));
}
