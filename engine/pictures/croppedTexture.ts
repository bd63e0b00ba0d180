import type { Texture } from 'pixi.js';
import { looseTexture } from './looseTexture';

/** Creates a texture that shows only the left part of another one; `crop` sets the fraction of the width. */
export function croppedTexture(whole: Texture): { texture: Texture; crop: (share: number) => void } {
  const { source, frame, orig } = whole;
  const part = whole.trim ?? orig;
  const texture = looseTexture({ source, frame: frame.clone(), orig, trim: part.clone(), dynamic: true });
  const crop = (share: number) => {
    const width = Math.min(part.width, Math.max(0, orig.width * share - part.x));
    texture.trim!.width = width;
    texture.frame.width = width;
    texture.updateUvs();
    texture.update();
  };
  return { texture, crop };
}
