import { quarvel } from '../../../framework/quarvel';
import { bundles } from '../../../framework/resources/bundles';
import { installDocument } from '../../../framework/resources/documents';
import type { IslandContent } from '../IslandContent';

const PATH = 'episode_0/levels';

/** Installs a level as the island, as if its bundle were loaded. */
export function installLevel(level: IslandContent): void {
  const mapSize = { width: level.map[0]!.length, height: level.map.length };
  bundles.episode_0 = { urls: {}, jsons: { levels: PATH }, frames: {}, mapSize, levelsAmount: 1 };
  installDocument(PATH, [level]);
  const bundleLoader = {
    addBlockWindow: () => () => {},
    loadBundle: (_name: string, { onSuccess }: { onSuccess: () => void }) => onSuccess(),
    deleteBundle: () => {},
    whenAllSheetsAreHere: (done: () => void) => done(),
  };
  Object.assign(quarvel, { bundleLoader });
}
