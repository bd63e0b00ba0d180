import type { Manifest } from './startGame';

/** The merge game's resources. The table is part of the script, so the first bundles load without a request for it. */
export const manifest = Object.values(
  import.meta.glob<Manifest>('/res/packed/manifest.json', { eager: true, import: 'default' }),
)[0]!;
