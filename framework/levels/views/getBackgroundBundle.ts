import { quarvel } from '../../quarvel';
import { bundles } from '../../resources/bundles';

/** Returns the bundle with the background and the music of a bonus world, for its map and its levels. */
export function getBackgroundBundle(bundle: string): string {
  const instant = `${bundle}_background_instant`;
  return quarvel.config.source === 'instant' && bundles[instant] ? instant : `${bundle}_background`;
}
