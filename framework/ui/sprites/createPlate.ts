import type { FrameSource, NineSlice, Size } from '../../../engine';
import { createScale9Sprite } from './createScale9Sprite';
import type { Scale9Kind } from './getScale9Insets';

/** Creates a nine-slice sprite of a size: `this.put(createPlate(image, this))` draws the background of a node. */
export function createPlate(image: FrameSource, { width, height }: Size, kind?: Scale9Kind): NineSlice {
  const plate = createScale9Sprite(image, kind);
  plate.setContentSize(width, height);
  return plate;
}
