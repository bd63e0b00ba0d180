import { bundles } from '../../framework/resources/bundles';
import { type Direction, Iso } from './Iso';
import type { Map2d } from './Map2d';
import {
  LAYER_GROUND,
  TILE_GREEN_LEVEL_1 as LOWER,
  TILE_BORDER,
  TILE_GROW,
  TILE_WATER,
  TILE_GREEN_LEVEL_2 as UPPER,
} from './mapLayers';

type Corner = 'left' | 'right';

interface TilePicture {
  /** Name of the image within its terrain. */
  name: string;
  /** Neighbour that provides the terrain. */
  of: Direction;
  /** Upper corners of the cell that the image fills. The first image for a corner wins. */
  corners?: readonly Corner[];
}

const BOTH: readonly Corner[] = ['left', 'right'];
const { UP_ABOVE, UP_LEFT, UP_RIGHT, DOWN_LEFT, DOWN_RIGHT, DOWN_BELOW, SAME } = Iso;

/**
 * Returns the images for a value of the water, border or ground layer at the map's pointer. Water beside the island
 * gets shores or cliffs on up to four sides, depending on its eight neighbours.
 */
export function pickTileFrames(value: unknown, map: Map2d): string[] {
  if (value === TILE_WATER) return [bundles.tiles?.frames.water as string];
  return listPictures(value, map).flatMap(({ name, of }) => map.getTerrainFrames(of)[name] ?? []);
}

/** True when the value is land or shore. The open sea has no tiles: `SeaView` draws it. */
export const hasTileFrames = (value: unknown, map: Map2d): boolean => listPictures(value, map).length > 0;

function listPictures(value: unknown, map: Map2d): TilePicture[] {
  if (value === LOWER || value === UPPER) return [pickGrass(map)];
  if (value === TILE_GROW) return [pickSlope(map)];
  return value === TILE_BORDER && hasGroundAround(map) ? pickBorders(map) : [];
}

/** A quick test that rules out the thousands of cells in the open sea before their sides are compared. */
function hasGroundAround({ layers, pointer }: Map2d): boolean {
  for (let y = pointer.y - 1; y <= pointer.y + 1; y++) {
    for (let x = pointer.x - 1; x <= pointer.x + 1; x++) {
      if (layers[LAYER_GROUND][y]?.[x] !== undefined) return true;
    }
  }
  return false;
}

/** Two variants of grass alternate like the squares of a chessboard. */
function pickGrass({ pointer }: Map2d): TilePicture {
  return { name: (pointer.x + pointer.y) % 2 ? 'green_ground_1' : 'green_ground_2', of: SAME };
}

/** The slope faces the upper plateau. */
function pickSlope(map: Map2d): TilePicture {
  const isLeft = map.getGround(UP_LEFT) === UPPER;
  const isRight = map.getGround(UP_RIGHT) === UPPER;
  const side = isLeft && isRight ? 'both' : isLeft ? 'left' : isRight ? 'right' : 'corner';
  return { name: `grow12_${side}`, of: SAME };
}

function pickBorders(map: Map2d): TilePicture[] {
  const taken = new Set<Corner>();
  return [pickUp(map), pickSide(map, 'right'), pickSide(map, 'left'), pickDown(map)].filter(
    (image): image is TilePicture => {
      if (!image || image.corners?.some((corner) => taken.has(corner))) return false;
      for (const corner of image.corners ?? []) taken.add(corner);
      return true;
    },
  );
}

function pickUp(map: Map2d): TilePicture | undefined {
  const [above, left, right] = [UP_ABOVE, UP_LEFT, UP_RIGHT].map((side) => map.getGround(side));
  if (above === UPPER && left !== UPPER && right !== UPPER)
    return { name: 'level2_up_corner', of: UP_ABOVE, corners: BOTH };
  if (left === UPPER && right === UPPER) return { name: 'level2_up_both', of: UP_RIGHT, corners: BOTH };
  if (above === LOWER && map.isWater(UP_LEFT) && map.isWater(UP_RIGHT))
    return { name: 'level1_up_corner', of: UP_ABOVE, corners: BOTH };
  if (left === LOWER && right === LOWER) return { name: 'level1_up_both', of: UP_RIGHT, corners: BOTH };
  return undefined;
}

/** The lower edge is the same for both plateaus. */
function pickDown(map: Map2d): TilePicture | undefined {
  const [left, right] = [DOWN_LEFT, DOWN_RIGHT].map((side) => map.getGround(side));
  if (left === right && isGrass(left)) return { name: 'level1_down_both', of: DOWN_RIGHT };
  if (map.isWater(DOWN_LEFT) && map.isWater(DOWN_RIGHT) && isGrass(map.getGround(DOWN_BELOW)))
    return { name: 'level1_down_corner', of: DOWN_BELOW };
  if (isGrass(left)) return { name: 'level1_down_left_only', of: DOWN_LEFT };
  if (isGrass(right)) return { name: 'level1_down_right_only', of: DOWN_RIGHT };
  return undefined;
}

/** The edge of land beside the cell. Its last piece, at the upper end, has an image of its own. */
function pickSide(map: Map2d, corner: Corner): TilePicture | undefined {
  const [down, up, beside] =
    corner === 'left' ? [DOWN_LEFT, UP_LEFT, Iso.HORIZONTAL_LEFT] : [DOWN_RIGHT, UP_RIGHT, Iso.HORIZONTAL_RIGHT];
  const [below, above, end] = [down, up, UP_ABOVE].map((side) => map.getGround(side));
  if (below === above && isGrass(above)) {
    const name = `level${above}_${corner}_inner`;
    return { name: end === above ? name : `${name}_last`, of: down, corners: [corner] };
  }
  if (isGrass(above)) {
    const name = `level${above}_up_${corner}_only`;
    const isLast = above === UPPER ? map.isWater(UP_ABOVE) : end !== LOWER;
    return isLast ? { name: `${name}_last`, of: up, corners: [corner] } : { name, of: up, corners: BOTH };
  }
  if (map.isWater(down) && map.isWater(up) && isGrass(map.getGround(beside)))
    return { name: `level1_${corner}_corner`, of: beside };
  return undefined;
}

const isGrass = (ground: unknown) => ground === LOWER || ground === UPPER;
