import { type ByMode, forMode, type NineSlice, type Size, Sprite } from '../../../engine';
import { createScale9Sprite } from './createScale9Sprite';
import type { Scale9Kind } from './getScale9Insets';

/** An image in a style table. */
export interface SpriteStyle {
  image: string;
  scale?: ByMode<number>;
  /** The stretched part; false or undefined for a normal sprite. */
  scale9?: Scale9Kind | false;
  width?: number;
  height?: number;
  rotation?: number;
  /** Sizes and rotations for each screen mode. */
  sizes?: [Size, Size, Size];
  rotations?: [number, number, number];
}

/** Creates the sprite of a style entry. */
export function createSprite(style?: string | SpriteStyle): Sprite | NineSlice {
  if (!style) return new Sprite();
  if (typeof style === 'string') return new Sprite(style);
  const { image, scale9, scale = 1 } = style;
  if (scale9 === undefined || scale9 === false) {
    const sprite = new Sprite(image);
    sprite.setScale2(scale);
    return sprite;
  }
  const sprite = createScale9Sprite(image, scale9);
  const { width = sprite.width, height = sprite.height } = (style.sizes && forMode(style.sizes)) ?? style;
  sprite.rotation = (style.rotations && forMode(style.rotations)) ?? style.rotation ?? 0;
  if (sprite.rotation) sprite.setContentSize(height, width);
  else sprite.setContentSize(width, height);
  return sprite;
}
