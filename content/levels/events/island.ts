import { vertical } from '../../draw/gradients';
import { palette, type Shade } from '../../draw/palette';

const SIZE = 420;

const layer = (inset: number, top: number, height: number, radius: number, fill: string) =>
  `<rect x="${inset}" y="${top}" width="${SIZE - 2 * inset}" height="${height}" rx="${radius}" fill="${fill}"/>`;

/** Draws an island that can be stretched to any size: its corners stay as they are. */
export const drawIsland = ([light, dark]: Shade = palette.grass, beach: string = palette.beach[0]): string =>
  `<g opacity=".5">${layer(4, 14, 402, 112, palette.foam)}</g>` +
  layer(14, 24, 382, 104, palette.cliff[1]) +
  layer(14, 18, 374, 104, palette.cliff[0]) +
  layer(14, 8, 368, 104, beach) +
  layer(26, 18, 346, 94, dark) +
  layer(34, 20, 334, 88, light);

const wave = (x: number, y: number) =>
  `<path d="M${x} ${y}q14 -12 28 0t28 0t28 0" fill="none" stroke="${palette.foam}" stroke-width="4" stroke-linecap="round" opacity=".4"/>`;

/** Draws the waves of a square sea. */
const drawWaves = (): string =>
  Array.from({ length: 28 }, (_, index) => wave(20 + ((index * 389) % 1270), 40 + ((index * 241) % 1320))).join('');

/** Draws a flat stone of a path. */
export const drawPathStone = (colour: string, edge: string): string =>
  `<ellipse cx="17" cy="15" rx="16" ry="11" fill="${edge}"/><ellipse cx="17" cy="12" rx="16" ry="11" fill="${colour}"/>`;

export const drawSea = (size: number, shade: Shade): string =>
  `<rect width="${size}" height="${size}" fill="${vertical(...shade)}"/>${drawWaves()}`;
