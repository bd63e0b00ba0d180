import { quarvel } from '../../framework/quarvel';
import { bundles } from '../../framework/resources/bundles';

/** Plays a sound of a bundle. Does nothing while the bundle isn't loaded, as in tests. */
export function playEffect(bundle: string, sound: string): void {
  const url = bundles[bundle]?.urls[sound];
  if (url) quarvel.audio.playSound(url);
}
