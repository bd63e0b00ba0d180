import type { NineSlice, Sprite } from '../../../engine';
import { bundles } from '../../resources/bundles';
import { convertToGrayScale } from '../../ui/effects/convertToGrayScale';

/** A picture of the shop by its name. */
export const shopFrame = (name: string): string => `@tile_shop#frame#${name}`;

/** A part of a tile is grey while nothing can be bought: in a grey picture of its own, if there is one. */
export function showAvailable(picture: Sprite | NineSlice, name: string, isAvailable: boolean): void {
  const greyName = `${name}_off`;
  if (bundles.tile_shop?.frames[greyName]) picture.setSpriteFrame(shopFrame(isAvailable ? name : greyName));
  else convertToGrayScale(picture, { restore: isAvailable });
}
