import type { NineSlice, Sprite } from '../../../engine';
import { bundles } from '../../resources/bundles';
import { convertToGrayScale } from '../../ui/effects/convertToGrayScale';

/** Resource name of a frame of the shop's bundle. */
export const shopFrame = (name: string): string => `@tile_shop#frame#${name}`;

/** Greys out a part of an unavailable tile: with its "_off" frame when the bundle has one, else with a filter. */
export function showAvailable(image: Sprite | NineSlice, name: string, isAvailable: boolean): void {
  const greyName = `${name}_off`;
  if (bundles.tile_shop?.frames[greyName]) image.setSpriteFrame(shopFrame(isAvailable ? name : greyName));
  else convertToGrayScale(image, { restore: isAvailable });
}
