/**
 * Draws the whole island as one picture into .cache/island.png: `npx tsx content/island/drawIsland.ts`, with `fog` behind
 * it as a new player finds it, all but the first two places under clouds.
 */
import { mkdirSync } from 'node:fs';
import { Resvg } from '@resvg/resvg-js';
import sharp, { type OverlayOptions } from 'sharp';
import { Families } from '../../merge/model/families/Families';
import { drawing } from '../draw/drawing';
import type { Picture } from '../source';
import { bundles as terrainBundles } from '../terrain';
import { CELL } from '../terrain/cell';
import { bundles as unitBundles } from '../units';
import { composeLevel } from './composeLevel';
import type { Cell } from './Level';
import { groundAt, tilesOn } from './tiles';

const SEA = '#2fa5d8';
const SIZE = 80;
const level = composeLevel();
const { cutLeft, cutRight, height } = level.visibleBox;
const view = {
  left: SIZE * CELL.width * cutLeft,
  top: (SIZE * CELL.height * (1 - height)) / 2,
  width: Math.round(SIZE * CELL.width * (1 - cutLeft - cutRight)),
  height: Math.round(SIZE * CELL.height * height),
};

const pictures = new Map(
  [...terrainBundles, ...unitBundles].flatMap(({ bundle, pictures = [] }) =>
    pictures.map((picture): [string, Picture] => [`${bundle}/${picture.key}`, picture]),
  ),
);
const drawn = new Map<string, Buffer>();
const layers = { sea: [], shore: [], ground: [], things: [] } satisfies Record<string, OverlayOptions[]>;

const foggy = new Set(
  Object.entries(level.regions)
    .filter(([name, { head }]) => process.argv.includes('fog') && head && name !== 'fog0' && name !== 'fog1')
    .flatMap(([, { positions }]) => positions.map(keyOf)),
);
const units = new Map(level.field.map((unit) => [keyOf(unit), unit]));

for (const cell of backToFront()) {
  const sea = groundAt(level, cell.x, cell.y) === 0;
  if (sea) put(layers.sea, cell, 'tiles/water');
  for (const { terrain, key } of tilesOn(level, cell.x, cell.y)) {
    put(sea ? layers.shore : layers.ground, cell, `tiles_${terrain}/${key}`, !key.startsWith('green_ground'));
  }
  for (const { code, dx = 0, dy = 0 } of level.decorators.filter(({ x, y }) => x === cell.x && y === cell.y)) {
    put(sea ? layers.shore : layers.ground, cell, `map_decorators/${code}`, false, { x: dx, y: dy });
  }
  const unit = units.get(keyOf(cell));
  if (foggy.has(keyOf(cell))) put(layers.things, cell, 'fog/fog_png');
  else if (unit) putUnit(unit.code, unit.stage, cell);
}

mkdirSync('.cache', { recursive: true });
const { width, height: high } = view;
let canvas = sharp({ create: { width, height: high, channels: 4, background: SEA } });
for (const layer of Object.values(layers)) {
  const raw = await canvas.composite(layer).raw().toBuffer();
  canvas = sharp(raw, { raw: { width, height: high, channels: 4 } });
}
await canvas.png({ compressionLevel: 3 }).toFile('.cache/island.png');

function keyOf({ x, y }: Cell): string {
  return `${x},${y}`;
}

function* backToFront(): Generator<Cell> {
  for (let up = 44; up >= -44; up--) {
    for (let right = 120; right >= 42; right--) {
      if ((right + up) % 2 === 0) yield { x: (right + up) / 2, y: (right - up) / 2 };
    }
  }
}

/** Living units have no still picture here; the nearest smaller stage stands in for them. */
function putUnit(code: string, stage: number, cell: Cell): void {
  const { multicell = [{ x: 0, y: 0 }], mineable } = Families[code]!.units[stage]!;
  const mean = (of: (cell: Cell) => number) => multicell.reduce((sum, part) => sum + of(part), 0) / multicell.length;
  const place = { x: (mean(({ x, y }) => x + y) * CELL.width) / 2, y: (mean(({ x, y }) => x - y) * CELL.height) / 2 };
  if (mineable && code.endsWith('source'))
    put(layers.ground, cell, `tiles_${tilesOn(level, cell.x, cell.y)[0]!.terrain}/grounded_bg`);
  const family = code.replace('generator', 'source');
  const last = family === code ? stage : 5;
  for (let still = last; still >= 0; still--) {
    const name = `unit_${family}/unit_${family}${still + 1}`;
    const foot = pictures.get(name)?.foot;
    if (!foot) continue;
    put(layers.things, cell, name, false, place, foot);
    return;
  }
}

/** Sets a picture on a cell, moved by some pixels (y upwards); tall tiles hang from the cell's top. */
function put(
  layer: OverlayOptions[],
  cell: Cell,
  name: string,
  hangs = false,
  { x, y } = { x: 0, y: 0 },
  foot = { x: 0.5, y: 0.5 },
) {
  const picture = pictures.get(name);
  if (!picture) throw new Error(`There is no picture "${name}"`);
  let input = drawn.get(name);
  if (!input) {
    input = new Resvg(drawing(picture.width, picture.height, picture.svg)).render().asPng();
    drawn.set(name, input);
  }
  const middle = {
    x: ((cell.x + cell.y + 1) * CELL.width) / 2 - view.left + x,
    y: ((cell.y - cell.x + SIZE) * CELL.height) / 2 - view.top - y,
  };
  const left = Math.round(middle.x - picture.width * foot.x);
  const top = Math.round(
    hangs && picture.height > CELL.height ? middle.y - CELL.height / 2 - 1 : middle.y - picture.height * (1 - foot.y),
  );
  const inside = left >= 0 && top >= 0 && left + picture.width <= view.width && top + picture.height <= view.height;
  if (inside) layer.push({ input, left, top });
}
