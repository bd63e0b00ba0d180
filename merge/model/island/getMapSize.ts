import { bundles } from '../../../framework/resources/bundles';

/** Returns the island's size in cells. */
export const getMapSize = (): { width: number; height: number } =>
  bundles.episode_0?.mapSize ?? { width: 80, height: 80 };
