import type { FogTile } from '../progression/fog/FogTile';
import { Iso } from './Iso';
import { TILE_BORDER, TILE_GREEN_LEVEL_1, TILE_GREEN_LEVEL_2, TILE_WATER } from './mapLayers';
import type { Unit } from './Unit';

/** Rows of cells. Empty cells are undefined. */
export type Grid<T> = (T | undefined)[][];

/** The layers by their number: water, borders, ground, units, fog. */
export type IslandLayers = readonly [Grid<number>, Grid<number>, Grid<number | string>, Grid<Unit>, Grid<FogTile>];

/** The part of the map that the camera may show, as fractions of its size. */
export interface VisibleBox {
  width?: number;
  height: number;
  cutLeft?: number;
  cutRight?: number;
}

export type MapRow = string | readonly (number | string)[];

/** Creates the layers of a level. Corners outside the camera's range stay empty. */
export function createLayers(rows: readonly MapRow[], box: VisibleBox, waterBorder: number): IslandLayers {
  const height = rows.length;
  const width = rows[0]?.length ?? 0;
  const layers: IslandLayers = [[], [], [], [], []];
  const isHidden = hiddenCornerTest(width, height, box, waterBorder);
  for (let y = 0; y < height; y++) {
    for (const layer of layers) layer.push(new Array(width));
    for (let x = 0; x < width; x++) {
      if (isHidden(x, y)) continue;
      const value = readCode(rows[y]![x]!);
      if (value === TILE_WATER) {
        layers[0][y]![x] = TILE_WATER;
        layers[1][y]![x] = TILE_BORDER;
      } else layers[2][y]![x] = value;
    }
  }
  return layers;
}

/** True for lower grass at the edge of the upper plateau, which becomes a slope. */
export function isSlope(ground: Grid<number | string>, x: number, y: number): boolean {
  if (ground[y]?.[x] !== TILE_GREEN_LEVEL_1) return false;
  return [Iso.UP_RIGHT, Iso.UP_LEFT, Iso.UP_ABOVE].some(
    (side) => ground[y + side.y]?.[x + side.x] === TILE_GREEN_LEVEL_2,
  );
}

const readCode = (value: number | string) =>
  typeof value === 'string' && value >= '0' && value <= '9' ? Number(value) : value;

/** On the screen, x + y grows to the right and x − y upwards. */
function hiddenCornerTest(width: number, height: number, box: VisibleBox, border: number) {
  const extent = width + height;
  const { cutLeft = 0, cutRight = 0 } = box;
  const cutAcross = (extent * (1 - box.height)) / 2;
  return (x: number, y: number) =>
    x + y <= extent * cutLeft - border ||
    x + y >= extent * (1 - cutRight) + border ||
    x - y >= width - 1 - cutAcross + border ||
    x - y <= 1 - height + cutAcross - border;
}
