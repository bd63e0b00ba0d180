import { quarvel } from '../../../framework/quarvel';
import { bundles } from '../../../framework/resources/bundles';
import { installDocument } from '../../../framework/resources/documents';
import type { IslandContent } from '../IslandContent';

const PATH = 'episode_0/levels';

/** Makes this the island of the game, as if its bundle had been loaded. */
export function installLevel(level: IslandContent): void {
  const mapSize = { width: level.map[0].length, height: level.map.length };
  bundles.episode_0 = { urls: {}, jsons: { levels: PATH }, frames: {}, mapSize, levelsAmount: 1 };
  installDocument(PATH, [level]);
  const bundleLoader = {
    loadBundle: (_name: string, { onSuccess }: { onSuccess: () => void }) => onSuccess(),
    deleteBundle: () => {},
    whenAllSheetsAreHere: (done: () => void) => done(),
  };
  Object.assign(quarvel, { bundleLoader });
}
