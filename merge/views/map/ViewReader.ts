import { Node, Sprite } from '../../../engine';
import type { Cell } from '../../model/Cell';
import { cellDice } from '../../model/cellDice';
import type { Map2d } from '../../model/Map2d';
import { TILE_BORDER, TILE_GROW, TILE_WATER } from '../../model/mapLayers';
import { hasTileFrames, pickTileFrames } from '../../model/pickTileFrames';
import { mapStyle } from './mapStyle';

/** Creates the sprites of the land at the map's pointer: grass, cliffs, water and shores. */
export const ViewReader = {
  hasView: hasTileFrames,

  parse(value: unknown, map: Map2d): Node[] {
    const sprites = pickTileFrames(value, map).map((frame) => new Sprite(frame));
    if (value === TILE_WATER) for (const wave of sprites) varyWave(wave, map.pointer);
    return value === TILE_GROW || value === TILE_BORDER ? sprites.map(hangFromTop) : sprites;
  },
};

/** Varies position, size and direction of a wave, so that the sea shows no grid. */
function varyWave(wave: Sprite, cell: Cell): void {
  const { width, height } = mapStyle.cell;
  wave.setPosition((cellDice(cell, 1) - 0.5) * 0.7 * width, (cellDice(cell, 2) - 0.5) * 0.7 * height);
  wave.setScale(0.7 + 0.5 * cellDice(cell, 3));
  wave.flippedX = cellDice(cell, 4) < 0.5;
}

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
