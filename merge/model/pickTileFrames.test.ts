import { beforeEach, expect, test } from 'vitest';
import { type BundleEntry, bundles } from '../../framework/resources/bundles';
import { Map2d } from './Map2d';
import { TILE_BORDER, TILE_GROW } from './mapLayers';
import { pickTileFrames } from './pickTileFrames';

const names = [
  'green_ground_1',
  'green_ground_2',
  'grow12_left',
  'level1_up_corner',
  'level2_up_both',
  'level1_down_both',
  'level1_down_left_only',
  'level1_down_right_only',
  'level1_left_inner_last',
];

/** Each image name ends with its terrain, as in the packed bundles. */
const land = (name: string): BundleEntry => {
  const frames = Object.fromEntries(names.map((frame) => [`${frame}_${name}`, `${frame} of ${name}`]));
  return { urls: {}, jsons: {}, frames };
};

beforeEach(() => Object.assign(bundles, { tiles_green: land('green'), tiles_ice: land('ice') }));

/** Returns the images of the middle cell of a map of 3 × 3 cells. */
function pick(value: number, rows: string[], terrains?: string[]) {
  const map = new Map2d(rows, { terrains });
  map.setPointer(1, 1);
  return pickTileFrames(value, map).map((frame) => frame.replace(' of green', ''));
}

test.each([
  ['open sea', ['000', '000', '000'], []],
  ['grass down-right', ['000', '000', '010'], ['level1_down_right_only']],
  ['grass straight above', ['001', '000', '000'], ['level1_up_corner']],
  ['the upper plateau all around', ['020', '202', '020'], ['level2_up_both', 'level1_down_both']],
  ['grass on the left that ends', ['010', '100', '000'], ['level1_left_inner_last', 'level1_down_left_only']],
])('water with %s', (_, rows, frames) => {
  expect(pick(TILE_BORDER, rows)).toEqual(frames);
});

test('a shore uses the terrain behind it, grass alternates, and slopes face the upper plateau', () => {
  expect(pick(TILE_BORDER, ['001', '000', '000'], ['..i', '...', '...'])).toEqual(['level1_up_corner of ice']);
  expect(pick(1, ['111', '111', '111'])).toEqual(['green_ground_2']);
  expect(pick(TILE_GROW, ['121', '111', '111'])).toEqual(['grow12_left']);
});
