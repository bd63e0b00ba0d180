import { define } from '../draw/drawing';
import { radial, vertical } from '../draw/gradients';
import type { Picture } from '../source';
import { CELL, diamond } from './cell';

/** Round parts of a cloud: place from its middle, radius. Those at the back come first. */
type Puff = readonly [x: number, y: number, radius: number];

/** Covers its cell and overlaps the neighbours, so that a field of them is one soft roof. */
const cover: Puff[] = [
  [-46, -22, 40],
  [4, -34, 46],
  [50, -20, 40],
  [-78, 6, 36],
  [78, 8, 36],
  [-34, 16, 46],
  [36, 18, 46],
  [0, 6, 50],
];

/** What billows over the edge of a closed block. */
const edges: Record<string, Puff[]> = {
  fog_down_left_png: [
    [-38, -12, 26],
    [0, 6, 30],
    [38, 20, 24],
  ],
  fog_down_right_png: [
    [38, -12, 26],
    [0, 6, 30],
    [-38, 20, 24],
  ],
  fog_up_left_png: [
    [-36, 14, 20],
    [0, -4, 24],
    [36, -18, 20],
  ],
  fog_up_right_png: [
    [36, 14, 20],
    [0, -4, 24],
    [-36, -18, 20],
  ],
};

const cloud = (key: string, puffs: Puff[]): Picture => {
  const reach = (side: (puff: Puff) => number) => Math.ceil(Math.max(...puffs.map(side)));
  const wide = 2 * reach(([x, , radius]) => Math.abs(x) + radius + 2);
  const high = 2 * reach(([, y, radius]) => Math.abs(y) + radius + SHADE);
  return {
    key,
    width: wide,
    height: high,
    // A sky of them shows every step between two whites.
    quality: 100,
    svg: () =>
      `<g transform="translate(${wide / 2} ${high / 2})">${puffs.map(under).join('')}${puffs.map(puff).join('')}</g>`,
  };
};

/** How thick the shaded underside is. */
const SHADE = 9;

const under = ([x, y, radius]: Puff) => `<circle cx="${x}" cy="${y + SHADE - 1}" r="${radius}" fill="#9fbbe0"/>`;

/** White on top and blue below, over the whole cloud: so each row stands out from the one behind it. */
function puff([x, y, radius]: Puff): string {
  const light = define(
    '<linearGradient id="%id" gradientUnits="userSpaceOnUse" x1="0" y1="-74" x2="0" y2="66"><stop stop-color="#fff"/>' +
      '<stop offset=".42" stop-color="#f6faff"/><stop offset=".72" stop-color="#d9e7f8"/><stop offset="1" stop-color="#b4cceb"/></linearGradient>',
  );
  const gloss = radial(
    [
      { color: '#fff', opacity: 0.95 },
      { color: '#fff', opacity: 0 },
    ],
    { x: 0.4, y: 0.26, radius: 0.5 },
  );
  const circle = (paint: string) => `<circle cx="${x}" cy="${y}" r="${radius}" fill="${paint}"/>`;
  return circle(light) + circle(gloss);
}

/** The closed fog, cell by cell, and its edges, each to be set on the middle of the cell's edge. */
export const clouds: Picture[] = [
  cloud('fog_png', cover),
  ...Object.entries(edges).map(([key, puffs]) => cloud(key, puffs)),
];

/** The mist on ground that can be conquered: one sees what waits there. */
export const mist: Picture = {
  key: 'fog2_png',
  width: CELL.width,
  height: CELL.height,
  svg: () => {
    const curl = (x: number, y: number, size: number) =>
      `<path d="M${x - size} ${y}q${size * 0.5} ${-size * 0.5} ${size} 0t${size} 0" fill="none" stroke="#fff" stroke-width="5" stroke-linecap="round" opacity=".5"/>`;
    return (
      `<path d="${diamond(0, 0, -4)}" fill="${vertical({ color: '#f4faff', opacity: 0.72 }, { color: '#c4ddf5', opacity: 0.72 })}" stroke="#fff" stroke-opacity=".7" stroke-width="3" stroke-linejoin="round"/>` +
      curl(76, 38, 22) +
      curl(104, 62, 17)
    );
  },
};
