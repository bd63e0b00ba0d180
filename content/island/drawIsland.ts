/**
 * Draws the whole island as one picture into .cache/, as the game will show it without fog:
 * `npx tsx content/island/drawIsland.ts [width]`.
 */
import { mkdirSync, writeFileSync } from 'node:fs';
import { Resvg } from '@resvg/resvg-js';
import sharp from 'sharp';
import { drawing } from '../draw/drawing';
import type { BundleSource, Picture } from '../source';
import { bundles as terrainBundles } from '../terrain';
import { CELL } from '../terrain/cell';
import { composeLevel } from './composeLevel';
import type { Cell, Level } from './Level';

const TERRAINS = { g: 'green', i: 'ice', p: 'purple', s: 'sand', b: 'blue' } as Record<string, string>;

const level = composeLevel();
const frames = new Map<string, { image: Buffer; picture: Picture }>();
const layers: { input: Buffer; left: number; top: number }[][] = [[], [], [], []];
const view = { width: 64 * 87, height: 76.8 * 50, left: 49.6 * 87, top: (80 - 38.4) * 50 };

const ground = (x: number, y: number) => {
  const value = Number(level.map[y]?.[x] ?? 0);
  const hill = (dx: number, dy: number) => level.map[y + dy]?.[x + dx] === '2';
  return value === 1 && (hill(0, -1) || hill(1, 0) || hill(1, -1)) ? 10 : value;
};

for (const cell of backToFront()) {
  const { x, y } = cell;
  const here = ground(x, y);
  if (here === 0) {
    put(0, cell, 'tiles', 'water');
    for (const [dx, dy, key] of shore(x, y)) put(1, cell, tilesAt(level, x + dx, y + dy), key);
  } else if (here === 10) {
    const left = ground(x, y - 1) === 2;
    const right = ground(x + 1, y) === 2;
    put(2, cell, tilesAt(level, x, y), `grow12_${left && right ? 'both' : left ? 'left' : right ? 'right' : 'corner'}`);
  } else put(2, cell, tilesAt(level, x, y), `green_ground_${(x + y) % 2 ? 1 : 2}`);
}

mkdirSync('.cache', { recursive: true });
const shown = Number(process.argv[2] ?? 2400);
let canvas = await sharp({ create: { width: view.width, height: view.height, channels: 4, background: '#2fa5d8' } })
  .png()
  .toBuffer();
for (const layer of layers) canvas = await sharp(canvas).composite(layer).png({ compressionLevel: 1 }).toBuffer();
await sharp(canvas).resize(shown).toFile('.cache/island.png');
writeFileSync('.cache/island-full.png', canvas);

function* backToFront(): Generator<Cell> {
  for (let up = 40; up >= -40; up--) {
    for (let right = 116; right >= 46; right--)
      if ((right + up) % 2 === 0) yield { x: (right + up) / 2, y: (right - up) / 2 };
  }
}

function tilesAt({ terrains }: Level, x: number, y: number): string {
  return `tiles_${TERRAINS[terrains[y]![x]!]}`;
}

/** The border pictures of a sea cell, each with the neighbour whose land it shows. */
function shore(x: number, y: number): [number, number, string][] {
  const at = (dx: number, dy: number) => ground(x + dx, y + dy);
  const sea = (dx: number, dy: number) => at(dx, dy) === 0;
  const land = (dx: number, dy: number) => at(dx, dy) === 1 || at(dx, dy) === 2;
  const top = at(1, -1);
  type Piece = [number, number, string];
  const upper = (): Piece | undefined => {
    if (top === 2 && at(0, -1) !== 2 && at(1, 0) !== 2) return [1, -1, 'level2_up_corner'];
    if (at(0, -1) === 2 && at(1, 0) === 2) return [1, 0, 'level2_up_both'];
    if (sea(0, -1) && sea(1, 0) && top === 1) return [1, -1, 'level1_up_corner'];
    if (at(0, -1) === 1 && at(1, 0) === 1) return [1, 0, 'level1_up_both'];
    return undefined;
  };
  const side = (
    name: string,
    down: [number, number],
    up: [number, number],
    beside: [number, number],
  ): Piece | undefined => {
    for (const n of [2, 1]) {
      if (at(...down) === n && at(...up) === n) return [...down, `level${n}_${name}_inner${top !== n ? '_last' : ''}`];
    }
    if (at(...up) === 2) return [...up, `level2_up_${name}_only${top === 0 ? '_last' : ''}`];
    if (at(...up) === 1) return [...up, `level1_up_${name}_only${top !== 1 ? '_last' : ''}`];
    if (sea(...down) && sea(...up) && land(...beside)) return [...beside, `level1_${name}_corner`];
    return undefined;
  };
  const lower = (): Piece | undefined => {
    const [right, left] = [at(0, 1), at(-1, 0)];
    if (right === left && land(0, 1)) return [0, 1, 'level1_down_both'];
    if (sea(-1, 0) && sea(0, 1) && land(-1, 1)) return [-1, 1, 'level1_down_corner'];
    if (land(-1, 0)) return [-1, 0, 'level1_down_left_only'];
    if (land(0, 1)) return [0, 1, 'level1_down_right_only'];
    return undefined;
  };
  let locked = '';
  return [upper(), side('right', [0, 1], [1, 0], [1, 1]), side('left', [-1, 0], [0, -1], [-1, -1]), lower()].filter(
    (piece): piece is Piece => {
      if (!piece) return false;
      const corners = cornersOf(piece[2]);
      if ([...corners].some((corner) => locked.includes(corner))) return false;
      locked += corners;
      return true;
    },
  );
}

function cornersOf(key: string): string {
  if (/_up_(corner|both|left_only|right_only)$/.test(key)) return 'lr';
  if (/(left_only_last|left_inner(_last)?)$/.test(key)) return 'l';
  return /(right_only_last|right_inner(_last)?)$/.test(key) ? 'r' : '';
}

function put(layer: number, { x, y }: Cell, bundle: string, key: string): void {
  const { image, picture } = frame(bundle, key);
  const middle = { x: (x + y + 1) * 87 - view.left, y: (y - x + 80) * 50 - view.top };
  const hangs = picture.height > CELL.height && !key.startsWith('green');
  const left = Math.round(middle.x - picture.width / 2);
  const top = Math.round(hangs ? middle.y - CELL.height / 2 - 1 : middle.y - picture.height / 2);
  if (left < 0 || top < 0 || left + picture.width > view.width || top + picture.height > view.height) return;
  layers[layer]!.push({ input: image, left, top });
}

function frame(bundle: string, key: string) {
  const id = `${bundle}/${key}`;
  const known = frames.get(id);
  if (known) return known;
  const picture = (terrainBundles as BundleSource[])
    .find((one) => one.bundle === bundle)
    ?.pictures?.find((one) => one.key === key);
  if (!picture) throw new Error(`No picture "${key}" in ${bundle}`);
  const svg = drawing(picture.width, picture.height, picture.svg);
  const made = { image: Buffer.from(new Resvg(svg).render().asPng()), picture };
  frames.set(id, made);
  return made;
}
if (process.argv[3])
  for (let y = 30; y < 46; y++)
    for (let x = 34; x < 46; x++)
      if (ground(x, y) === 0) {
        const X = ((x + y + 1) * 87 - view.left - 2500) * 0.924,
          Y = ((y - x + 80) * 50 - view.top - 1500) * 0.924;
        if (X > 200 && X < 540 && Y > 300 && Y < 520)
          console.log(
            x,
            y,
            Math.round(X),
            Math.round(Y),
            shore(x, y)
              .map((s) => s[2])
              .join(' '),
          );
      }
