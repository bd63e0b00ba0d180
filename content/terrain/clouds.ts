import { radial, vertical } from '../draw/gradients';
import type { Shade } from '../draw/palette';
import type { Picture } from '../source';
import { CELL, diamond } from './cell';

/** A round part of a cloud, relative to its middle. Those at the back come first. */
type Puff = readonly [x: number, y: number, radius: number];

/**
 * Covers its cell and overlaps the neighbours. The positions are irregular, so that a field of clouds looks natural.
 */
const cover: Puff[] = [
  [-70, -2, 38],
  [70, 4, 40],
  [-30, -20, 46],
  [30, -32, 50],
  [-46, 22, 42],
  [48, 26, 42],
  [2, 18, 50],
];

/** Clouds that exceed the edge of a fog block. */
const edges: Record<string, Puff[]> = {
  fog_down_left_png: [
    [-26, -12, 30],
    [22, 8, 36],
  ],
  fog_down_right_png: [
    [26, -12, 32],
    [-22, 8, 34],
  ],
  fog_up_left_png: [
    [-26, 8, 26],
    [18, -10, 30],
  ],
  fog_up_right_png: [
    [26, 8, 28],
    [-18, -10, 28],
  ],
};

const cloud = (key: string, puffs: Puff[]): Picture => {
  const reach = (side: (puff: Puff) => number) => Math.ceil(Math.max(...puffs.map(side)));
  const wide = 2 * reach(([x, , radius]) => Math.abs(x) + radius + HALO);
  const high = 2 * reach(([, y, radius]) => Math.abs(y) + radius + HALO);
  return {
    key,
    width: wide,
    height: high,
    // Reduced colours would show as bands in a large area of clouds.
    quality: 100,
    svg: () =>
      `<g transform="translate(${wide / 2} ${high / 2})">${puffs.map(halo).join('')}${puffs.map(under).join('')}${puffs.map(puff).join('')}</g>`,
  };
};

/** Width of the shadow that a cloud casts on those behind it. */
const HALO = 16;

function halo([x, y, radius]: Puff): string {
  const size = radius + HALO;
  const color = '#7ea3d6';
  const shade = radial([
    { at: (radius - 4) / size, color, opacity: 0.42 },
    { at: (radius + HALO / 3) / size, color, opacity: 0.17 },
    { color, opacity: 0 },
  ]);
  return `<circle cx="${x}" cy="${y}" r="${size}" fill="${shade}"/>`;
}

/** The shaded underside. */
const under = ([x, y, radius]: Puff) => `<circle cx="${x}" cy="${y + 7}" r="${radius}" fill="#a9c3e6"/>`;

/** White on top and blue below. */
function puff([x, y, radius]: Puff): string {
  const light = radial(
    [{ color: '#ffffff' }, { at: 0.5, color: '#fafdff' }, { at: 0.78, color: '#e2edfa' }, { color: '#c3d7f1' }],
    { x: 0.42, y: 0.24, radius: 0.84 },
  );
  return `<circle cx="${x}" cy="${y}" r="${radius}" fill="${light}"/>`;
}

/** The fog of closed blocks: a cloud for each cell, and clouds for the edges, which are centred on the cell's edge. */
export const clouds: Picture[] = [
  cloud('fog_png', cover),
  ...Object.entries(edges).map(([key, puffs]) => cloud(key, puffs)),
];

/** An even cover without edges, for videos and ads that are made in the preview mode. */
export const plainFog: Picture = {
  key: 'fog_png',
  width: CELL.width,
  height: CELL.height,
  svg: () => `<path d="${diamond(0, 0, -1.5)}" fill="${vertical('#ffffff', '#dcecfb')}"/>`,
};

/** The thin fog on land that can be conquered: the units there are visible. */
export const mist = (key: string, [light, dark]: Shade = ['#ffffff', '#cfe4f8']): Picture => ({
  key,
  width: CELL.width,
  height: CELL.height,
  svg: () => {
    const veil = vertical({ color: light, opacity: 0.66 }, { color: dark, opacity: 0.7 });
    const wisp = (x: number, y: number, size: number) => {
      const white = radial([
        { color: '#fff', opacity: 0.75 },
        { color: '#fff', opacity: 0 },
      ]);
      return `<ellipse cx="${x}" cy="${y}" rx="${size}" ry="${size * 0.34}" fill="${white}"/>`;
    };
    return `<path d="${diamond(0, 0, -1.5)}" fill="${veil}"/>${wisp(64, 44, 44)}${wisp(112, 60, 40)}${wisp(92, 28, 30)}`;
  },
});
