import { textures } from '../../../engine';

/** Loads an image from any server. Afterwards, `new Sprite(address)` shows it. */
export async function loadPicture(address: string): Promise<void> {
  if (textures.get(address)) return;
  const image = new Image();
  image.crossOrigin = 'anonymous';
  image.src = address;
  await image.decode();
  textures.add(address, image);
}
