import { quarvel } from '../../framework/quarvel';
import { bundles } from '../../framework/resources/bundles';

/** Plays a sound of a bundle; where no bundles are loaded, as in a test, there is silence. */
export function playEffect(bundle: string, sound: string): void {
  const url = bundles[bundle]?.urls[sound];
  if (url) quarvel.audio.playSound(url);
}
