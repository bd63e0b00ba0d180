import { findSource } from '../../core/platform/sources';
import { bundles } from '../../resources/bundles';

/** Returns the bundle with the background and the music of a bonus world, for its map and its levels. */
export function getBackgroundBundle(bundle: string): string {
  const instant = `${bundle}_background_instant`;
  return findSource().smallFrame && bundles[instant] ? instant : `${bundle}_background`;
}
