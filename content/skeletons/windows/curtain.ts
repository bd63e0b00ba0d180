import { emoji } from '../../draw/emoji';
import { radial, vertical } from '../../draw/gradients';
import { sparkle } from '../effects/lights';
import { breathe, drift, wave } from '../rig/courses';
import type { Draw, Figure, Part } from '../rig/figure';
import { movement } from '../rig/movement';

/** Half the size of the largest screens, with a reserve. */
const HALF = { width: 2060, height: 1000 };
/** Distance by which each half of the sky overlaps the other one. */
const OVERLAP = 110;

const sky: Draw = () => `<rect x="-10" y="-100" width="20" height="200" fill="${vertical('#f4fbff', '#bfe6f8')}"/>`;
const cloud: Draw = () =>
  `<circle r="80" fill="${radial(['#ffffff', { at: 0.62, color: '#f4faff' }, '#c6dff4'], { x: 0.42, y: 0.3, radius: 0.72 })}"/>`;

/** Heaps of clouds, the nearest to the seam last and in front. `x` is the distance from the seam. */
const heaps = [
  { x: 1180, size: 5.2, rows: 4, tint: 'd3e9f9' },
  { x: 720, size: 4.6, rows: 5, tint: 'e2f1fc' },
  { x: 300, size: 3.6, rows: 6, tint: 'eff8fe' },
  { x: -90, size: 2.6, rows: 8, tint: 'ffffff' },
];

function side(name: string, direction: 1 | -1): Part[] {
  const width = HALF.width + OVERLAP;
  const clouds = heaps.flatMap(({ x, size, rows, tint }, heap) =>
    Array.from({ length: rows }, (_, row): Part => {
      const y = -HALF.height + ((row + 0.5) * 2 * HALF.height) / rows;
      const at = [direction * (x + (row % 2) * 40 * size * 0.4), y] as const;
      return { name: `${name}${heap}${row}`, on: name, at, size, draw: cloud, tint, detail: 0.6 };
    }),
  );
  return [
    { name, at: [0, 0] },
    {
      name: `${name}Sky`,
      on: name,
      at: [direction * (width / 2 - OVERLAP), 0],
      size: [width / 20, (2 * HALF.height) / 200],
      draw: sky,
    },
    ...clouds,
  ];
}

/** Clouds that close over the scene from both sides, and open again. They must cover 3900 x 1800 without a gap. */
export function curtain(): Figure {
  const away = HALF.width + 260;
  const seam = heaps.length - 1;
  const nearest = Array.from({ length: heaps[seam]!.rows }, (_, row) => `${seam}${row}`);
  return {
    width: 3900,
    height: 1800,
    parts: [
      ...side('left', -1),
      ...side('right', 1),
      { name: 'emblem', at: [0, 20], draw: () => emoji('pineapple', { x: 0, y: 150, size: 300 }) },
      { name: 'glint', at: [76, -70], draw: sparkle, size: 2 },
    ],
    mix: 0.15,
    movements: {
      close: movement(0.6, {
        left: { move: `0:${-away},0 0.46:26,0 0.6:0,0` },
        right: { move: `0:${away},0 0.46:-26,0 0.6:0,0` },
        emblem: { size: '0:0 0.34:0 0.5:1.2 0.6:1', turn: '0:-30 0.34:-30 0.6:0' },
        glint: { size: '0:0 0.6:0' },
      }),
      /** Loops while the next scene is loading. */
      closed: movement(3, {
        emblem: { size: breathe(0.05, { rounds: 2 }), turn: wave(7), move: drift(0, 10, { rounds: 2, late: 0.1 }) },
        glint: { size: '0:0 1.1:0 1.35:1.4 1.6:0 3:0', turn: '0:0 3:90' },
        ...Object.fromEntries(
          nearest.flatMap((name, index) => [
            [`left${name}`, { size: breathe(0.04, { late: index / 5 }) }],
            [`right${name}`, { size: breathe(0.04, { late: index / 5 + 0.4 }) }],
          ]),
        ),
      }),
      open: movement(0.7, {
        left: { move: `0:0,0 0.12:30,0 0.7:${-away},0` },
        right: { move: `0:0,0 0.12:-30,0 0.7:${away},0` },
        emblem: { size: '0:1 0.12:1.18 0.32:0', turn: '0:0 0.32:40' },
        glint: { size: '0:0 0.1:1.4 0.28:0' },
      }),
    },
  };
}
