import type { Manifest } from '../../start/startGame';

const files = import.meta.glob<Manifest>('./packed/manifest.json', { eager: true, import: 'default' });

/** The example's resources. */
export const manifest: Manifest = { ...Object.values(files)[0]!, folder: 'games/stones/packed/' };
