import { Texture, type TextureOptions } from 'pixi.js';

/**
 * Creates a texture that is garbage collected with its node. Other textures stay referenced by their image, which
 * notifies them of changes of its size.
 */
export function looseTexture(options: TextureOptions): Texture {
  const texture = new Texture(options);
  texture.source.off('resize', texture.update, texture);
  return texture;
}
