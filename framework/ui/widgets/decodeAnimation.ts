import { textures } from '../../../engine';
import { quarvel } from '../../quarvel';

/** Loads an animated image and returns the names of its frames. Browsers without a decoder get the first frame only. */
export async function decodeAnimation(address: string): Promise<string[]> {
  const nameOf = (index: number) => `${address}#${index}`;
  // A secure page may not fetch over plain HTTP, which old profiles still name.
  const response = await fetch(quarvel.config.isNative ? address : address.replace(/^https?:/, ''));
  if (!response.ok) throw new Error(`${response.status} for ${address}`);
  const file = await response.blob();
  if (!globalThis.ImageDecoder) {
    textures.add(nameOf(0), await createImageBitmap(file));
    return [nameOf(0)];
  }
  const decoder = new ImageDecoder({ data: await file.arrayBuffer(), type: file.type || 'image/gif' });
  await decoder.tracks.ready;
  const names: string[] = [];
  for (let index = 0; index < (decoder.tracks.selectedTrack?.frameCount ?? 0); index++) {
    const { image } = await decoder.decode({ frameIndex: index });
    textures.add(nameOf(index), await createImageBitmap(image));
    image.close();
    names.push(nameOf(index));
  }
  decoder.close();
  return names;
}
