import { Texture, type TextureOptions } from 'pixi.js';

/**
 * A cut of an image that is made for one node and forgotten with it. Ordinary ones are held by their image,
 * in case that changes its size, for as long as the image lives.
 */
export function looseTexture(options: TextureOptions): Texture {
  const texture = new Texture(options);
  texture.source.off('resize', texture.update, texture);
  return texture;
}
