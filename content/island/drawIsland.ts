/**
 * Draws the whole island into .cache/island.png: `npx tsx content/island/drawIsland.ts`. With the argument `fog`, all
 * but the first two places are under clouds, as for a new player.
 */
import { mkdirSync } from 'node:fs';
import { Resvg } from '@resvg/resvg-js';
import sharp, { type OverlayOptions } from 'sharp';
import { bundles } from '../../framework/resources/bundles';
import type { Cell } from '../../merge/model/Cell';
import { getFamily, getStageData } from '../../merge/model/families/Families';
import { Map2d } from '../../merge/model/Map2d';
import {
  LAYER_BORDERS,
  LAYER_GROUND,
  LAYER_UNITS,
  LAYER_WATER,
  TILE_BORDER,
  TILE_GROW,
} from '../../merge/model/mapLayers';
import { pickTileFrames } from '../../merge/model/pickTileFrames';
import type { FieldRecord } from '../../merge/model/UnitRecord';
import { drawing } from '../draw/drawing';
import type { Picture } from '../source';
import { bundles as terrainSources } from '../terrain';
import { CELL } from '../terrain/cell';
import { bundles as unitSources } from '../units';
import { composeLevel } from './composeLevel';
import { sea } from './sea';

/**
 * Must equal the size of the map that `composeLevel` builds: the visible section and the positions
 * of all images are calculated from it.
 */
const SIZE = 80;

/**
 * Source pictures by "bundle/key", the form in which the frames of tiles, ornaments and units are
 * requested below.
 */
const pictures = new Map<string, Picture>();
for (const { bundle, pictures: own = [] } of [...terrainSources, ...unitSources]) {
  const frames = Object.fromEntries(own.map(({ key }) => [key, `${bundle}/${key}`]));
  // Registers the source pictures as frames under the same names as in `pictures`, so a frame name
  // found through the bundles leads back to its drawing. Frames that are there already stay,
  // unless a source picture has the same key.
  bundles[bundle] = { urls: {}, jsons: {}, frames: { ...bundles[bundle]?.frames, ...frames } };
  for (const picture of own) pictures.set(`${bundle}/${picture.key}`, picture);
}

const level = composeLevel();
const map = new Map2d(level.map, level);
const { cutLeft, cutRight, height } = level.visibleBox;
/**
 * The part of the map that the camera can show, in pixels. With cuts of 0.31 and 0.29 and height
 * 0.6 it starts 24.8 cell widths from the left and 16 cell heights from the top, and is 32 widths
 * by 48 heights large. The size is rounded because an image has whole pixels.
 */
const view = {
  left: SIZE * CELL.width * cutLeft,
  top: (SIZE * CELL.height * (1 - height)) / 2,
  width: Math.round(SIZE * CELL.width * (1 - cutLeft - cutRight)),
  height: Math.round(SIZE * CELL.height * height),
};

const keyOf = ({ x, y }: Cell) => `${x},${y}`;
const units = new Map(level.field.map((unit) => [keyOf(unit), unit]));
/**
 * Cells under clouds; empty without the argument `fog`. Regions without a `head`, such as the
 * named waters, stay clear.
 */
const foggy = new Set(
  Object.entries(level.regions)
    .filter(([name, { head }]) => process.argv.includes('fog') && head && name !== 'fog0' && name !== 'fog1')
    .flatMap(([, { positions }]) => positions.map(keyOf)),
);

/** Layers from bottom to top: sea, shores, ground, units and ornaments. */
const layers: OverlayOptions[][] = [[], [], [], []];
/**
 * Finished images by name and scale. The same tiles recur on many cells, and rendering them each
 * time would be slow.
 */
const drawn = new Map<string, Buffer>();

for (const cell of backToFront()) {
  // `pickTileFrames` gets the map but no coordinates, so the pointer must be on this cell before
  // the call.
  map.setPointer(cell.x, cell.y);
  for (const layer of [LAYER_WATER, LAYER_BORDERS, LAYER_GROUND]) {
    // The layer constants are indices both here and in `layers`, which therefore needs an entry
    // for each of them. The cell can be outside the map, hence the optional access.
    const value = map.layers[layer]![cell.y]?.[cell.x];
    for (const name of pickTileFrames(value, map)) {
      put(layer, cell, name, { hangs: value === TILE_GROW || value === TILE_BORDER });
    }
  }
  const isLand = map.layers[LAYER_GROUND][cell.y]?.[cell.x] !== undefined;
  for (const { code, dx, dy, scale } of level.decorators.filter((one) => keyOf(one) === keyOf(cell))) {
    // Ornaments at sea go below the ground, so the land covers them where they overlap. Those on
    // land share the layer of the ground tiles, so cells further in front can cover their edges.
    put(isLand ? LAYER_GROUND : LAYER_BORDERS, cell, `map_decorators/${code}`, { x: dx, y: dy, scale });
  }
  const unit = units.get(keyOf(cell));
  // The cloud replaces the unit, while ground and ornaments are still drawn beneath it.
  if (foggy.has(keyOf(cell))) put(LAYER_UNITS, cell, 'fog/fog_png');
  else if (unit) putUnit(unit);
}
await save();

/**
 * Yields cells from the top of the screen to the bottom, so that nearer images cover farther ones,
 * and each line from right to left. `up` is x - y and `right` is x + y; an odd sum is no cell. The
 * columns reach beyond the visible section on both sides. Some corners leave the map: right 120
 * with up -44 gives 38,82.
 */
function* backToFront(): Generator<Cell> {
  for (let up = 44; up >= -44; up--) {
    for (let right = 120; right >= 42; right--) {
      if ((right + up) % 2 === 0) yield { x: (right + up) / 2, y: (right - up) / 2 };
    }
  }
}

/** Animated units have no still image: draws the nearest lower stage that has one, or for a generator its source. */
function putUnit(unit: FieldRecord): void {
  const { multicell = [{ x: 0, y: 0 }], mineable } = getStageData(unit);
  // Averages over all cells of a large unit, to put its image in their middle. For a square of
  // four cells, 0,0 to 1,1, the mean of x + y is 1 and that of x - y is 0: the image moves half a
  // cell width to the right and not up.
  const mean = (of: (cell: Cell) => number) => multicell.reduce((sum, part) => sum + of(part), 0) / multicell.length;
  const place = { x: (mean(({ x, y }) => x + y) * CELL.width) / 2, y: (mean(({ x, y }) => x - y) * CELL.height) / 2 };
  // Sources that can be mined get a patch of ground beneath them. It goes to the ground layer, so
  // no unit is hidden by it.
  if (mineable && getFamily(unit.code).type === 'source')
    put(LAYER_GROUND, unit, map.getTerrainFrames(unit.x, unit.y).grounded_bg!);
  const code = unit.code.replace('generator', 'source');
  // Stages count from 0, but picture names from 1. A unit at stage 2 tries the pictures 3, 2 and
  // 1; a generator tries those of its source from 6 down to 1, whatever its own stage.
  const stages = Array.from({ length: code === unit.code ? unit.stage + 1 : 6 }, (_, stage) => stage + 1).reverse();
  const name = stages.map((stage) => `unit_${code}/unit_${code}${stage}`).find((one) => pictures.has(one));
  // A unit without any still image is left out silently, unlike a missing tile or ornament, for
  // which `put` throws an error.
  if (name) put(LAYER_UNITS, unit, name, { ...place, foot: pictures.get(name)!.foot });
}

interface Place {
  /** Pixels from the middle of the cell, y upwards. */
  x?: number;
  y?: number;
  scale?: number;
  /**
   * Point of the image that lies on the given position, as fractions from its left and bottom
   * edges; the middle by default.
   */
  foot?: { x: number; y: number };
  /** Aligns the image to the top of the cell, for tiles that are slightly taller than a cell. */
  hangs?: boolean;
}

function put(layer: number, cell: Cell, name: string, { x = 0, y = 0, scale = 1, foot, hangs }: Place = {}): void {
  const picture = pictures.get(name);
  if (!picture) throw new Error(`There is no picture "${name}"`);
  const [wide, high] = [picture.width * scale, picture.height * scale];
  // Middle of the cell in the visible section. x + y runs to the right and y - x downwards, each
  // step being half a cell. Cell 38,37 is 38 - 24.8 = 13.2 cell widths from the left and 39.5 - 16
  // = 23.5 cell heights from the top. `y` is subtracted because it counts upwards.
  const middle = {
    x: ((cell.x + cell.y + 1) * CELL.width) / 2 - view.left + x,
    y: ((cell.y - cell.x + SIZE) * CELL.height) / 2 - view.top - y,
  };
  const left = Math.round(middle.x - wide * (foot?.x ?? 0.5));
  // A hanging tile starts one pixel above the top of its cell, and its additional height extends
  // downwards. Other images are placed by their foot: with 0 for its y, the bottom edge lies on
  // the position.
  const top = Math.round(hangs ? middle.y - CELL.height / 2 - 1 : middle.y - high * (1 - (foot?.y ?? 0.5)));
  // Images that cross the edge of the section are left out whole, not cropped.
  if (left < 0 || top < 0 || left + wide > view.width || top + high > view.height) return;
  const id = `${name} ${scale}`;
  const input = drawn.get(id) ?? render(picture, scale);
  drawn.set(id, input);
  // Within a layer, later images cover earlier ones, so the order of the calls matters.
  layers[layer]!.push({ input, left, top });
}

function render({ width, height: high, svg }: Picture, scale: number): Buffer {
  // The zoom is the same factor by which `put` multiplies width and height, so its calculated
  // position fits the rendered image.
  return new Resvg(drawing(width, high, svg), { fitTo: { mode: 'zoom', value: scale } }).render().asPng();
}

async function save(): Promise<void> {
  const { width, height: high } = view;
  // The sea is stretched over the whole section and shows wherever no tile is drawn. The alpha
  // channel is needed because the raw pixels below are declared with four channels.
  let canvas = sharp(render(sea, 1)).resize(width, high, { fit: 'fill' }).ensureAlpha();
  for (const layer of layers) {
    // Flattens each layer before the next one is put on it, which keeps the layers in their order.
    // Raw pixels avoid encoding a PNG in between, but carry no size, so it is given again when
    // they are read.
    const raw = await canvas.composite(layer).raw().toBuffer();
    canvas = sharp(raw, { raw: { width, height: high, channels: 4 } });
  }
  mkdirSync('.cache', { recursive: true });
  // Low compression makes a larger file but saves time.
  await canvas.png({ compressionLevel: 3 }).toFile('.cache/island.png');
}
