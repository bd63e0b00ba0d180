import { director, type Size, Sprite, TiledSprite } from '../../../engine';

/** Fills an area with a repeated image. A side with "auto" has the length of the image without its seam. */
export function createPatternSprite(
  image: string,
  size: { width: number | 'auto'; height: number | 'auto' } = director.size,
): TiledSprite {
  const tile = new Sprite(image);
  const seam = 2;
  const area: Size = {
    width: size.width === 'auto' ? tile.width - seam : size.width,
    height: size.height === 'auto' ? tile.height - seam : size.height,
  };
  const sprite = new TiledSprite(image, area.width, area.height);
  sprite.setPosition(area.width / 2, area.height / 2);
  return sprite;
}
