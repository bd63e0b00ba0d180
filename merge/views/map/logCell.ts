import type { Cell } from '../../model/Cell';
import type { Map2d } from '../../model/Map2d';
import { LAYER_GROUND, LAYER_WATER, TILE_WATER } from '../../model/mapLayers';

/** Debug aid: logs the contents of a cell and moves the map's pointer there. */
export function logCell(map: Map2d, { x, y }: Cell): void {
  map.setPointer(x, y);
  const { layers } = map;
  const land = layers[LAYER_WATER][y]?.[x] === TILE_WATER ? 'water' : `ground ${layers[LAYER_GROUND][y]?.[x]}`;
  console.log({ x, y }, map.getFog(x, y)?.fogBlock?.id ?? land, map.getUnit(x, y));
}
