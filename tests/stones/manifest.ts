import type { Manifest } from '../../start/startGame';

const files = import.meta.glob<Manifest>('./packed/manifest.json', { eager: true, import: 'default' });

/** The example's resources. */
export const manifest: Manifest = { ...Object.values(files)[0]!, folder: 'tests/stones/packed/' };

const isEpisode = (name: string) => /^episode_(?!coming_soon|resources)/.test(name);

/**
 * The images, sounds and texts that all games with levels need: the example's resources without its levels. The empty
 * episode hides the merge game's island.
 */
export const levelArt: Manifest = {
  ...manifest,
  bundles: {
    ...Object.fromEntries(Object.entries(manifest.bundles).filter(([name]) => !isEpisode(name))),
    episode_0: {},
  },
};
