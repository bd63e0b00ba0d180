import { Node, Sprite } from '../../../engine';
import type { Map2d } from '../../model/Map2d';
import { TILE_BORDER, TILE_GROW } from '../../model/mapLayers';
import { hasTileFrames, pickTileFrames } from '../../model/pickTileFrames';
import { mapStyle } from './mapStyle';

/** Creates the sprites of the land at the map's pointer: grass, cliffs and shores. */
export const ViewReader = {
  hasView: hasTileFrames,

  parse(value: unknown, map: Map2d): Node[] {
    const sprites = pickTileFrames(value, map).map((frame) => new Sprite(frame));
    return value === TILE_GROW || value === TILE_BORDER ? sprites.map(hangFromTop) : sprites;
  },
};

/** A cliff texture is taller than its cell: align its top with the cell's top, so that it covers the cells below. */
function hangFromTop(sprite: Sprite): Node {
  const { cell } = mapStyle;
  if (sprite.height <= cell.height) return sprite;
  const holder = new Node();
  holder.setContentSize(cell.width, cell.height);
  holder.setAnchorPoint(0.5, 0.5);
  sprite.setAnchorPoint(0.5, 1);
  sprite.setPosition(cell.width / 2, cell.height + 1);
  holder.addChild(sprite);
  return holder;
}
