import type { Texture } from 'pixi.js';
import { looseTexture } from './looseTexture';

/** A picture of which only the left part is shown, as much of its width as `crop` was told last. */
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
