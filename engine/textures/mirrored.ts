import { groupD8, Rectangle, type Texture } from 'pixi.js';
import { looseTexture } from './looseTexture';

const mirrors = new WeakMap<Texture, Texture>();

/** Returns the texture mirrored horizontally. */
export function mirrored(texture: Texture): Texture {
  const known = mirrors.get(texture);
  if (known) return known;
  const { source, frame, orig, trim } = texture;
  const mirror = looseTexture({
    source,
    frame,
    orig,
    trim: trim ? new Rectangle(orig.width - trim.x - trim.width, trim.y, trim.width, trim.height) : undefined,
    rotate: groupD8.MIRROR_HORIZONTAL,
  });
  mirrors.set(texture, mirror);
  return mirror;
}
