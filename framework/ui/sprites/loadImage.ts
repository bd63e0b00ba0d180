import { textures } from '../../../engine';
import { Cache } from '../../core/Cache';

/** The last images from other servers. Nodes that still show an older one keep it. */
const loaded = new Cache<true>(100, (address) => textures.remove(address));

/** Loads an image from any server. Afterwards, `new Sprite(address)` shows it. */
export async function loadImage(address: string): Promise<void> {
  if (textures.get(address)) {
    if (loaded.get(address)) loaded.set(address, true);
    return;
  }
  const image = new Image();
  image.crossOrigin = 'anonymous';
  image.src = address;
  await image.decode();
  textures.add(address, image);
  loaded.set(address, true);
}
