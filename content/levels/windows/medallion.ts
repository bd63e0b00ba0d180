import { radial, vertical } from '../../draw/gradients';
import { palette } from '../../draw/palette';
import { ray } from '../../skeletons/effects/lights';
import { art, small } from '../../skeletons/icons';
import { breathe, spin, wave } from '../../skeletons/rig/courses';
import type { Draw, Figure } from '../../skeletons/rig/figure';
import { movement } from '../../skeletons/rig/movement';
import { gardenTools } from '../seasons/tools';

const badge: Draw = () =>
  `<circle cy="6" r="92" fill="${palette.goldEdge}"/><circle r="92" fill="${vertical(...palette.gold)}"/>` +
  `<circle r="76" fill="${radial(['#8ad6ff', '#2a6fc4'])}" stroke="#fff3c4" stroke-width="4"/>`;
const ribbons: Draw = () =>
  `<path d="M-46 -340H-10V-60H-46ZM10 -340H46V-60H10Z" fill="${vertical(palette.ribbon[1], palette.ribbon[0])}"/>`;

/** A badge that hangs down from above. */
export const medallion = (): Figure => ({
  width: 200,
  height: 200,
  parts: [
    { name: 'ribbons', at: [0, 0], draw: ribbons, detail: 0.5 },
    { name: 'badge', at: [0, 0], draw: badge },
  ],
  movements: {
    animation: movement(1.6, { badge: { turn: '0:0 0.7:0 0.9:10 1.15:-7 1.4:4 1.6:0' } }),
    idle: movement(4, { badge: { turn: wave(2) } }),
  },
});

/** An item on the medallion. It pops up, then grows and shrinks slightly. */
export const token = (thing: string | Draw) => (): Figure => ({
  width: 130,
  height: 130,
  parts: [{ name: 'thing', at: [0, 0], draw: typeof thing === 'string' ? art(thing, 108) : thing }],
  movements: {
    open: movement(0.7, { thing: { size: '0:0 0.3:1.25 0.5:0.92 0.7:1', turn: '0:-90 0.4:8 0.7:0' } }),
    idle: movement(2.4, { thing: { size: breathe(0.05) } }),
  },
});

const heap: Draw = () =>
  [
    [-27, -30],
    [27, -30],
    [-27, 28],
    [27, 28],
    [0, 0],
  ]
    .map(([x, y]) => small(gardenTools, x!, y!, 0.42)())
    .join('');

/** The garden tools, or a heap of five. */
export function shovels(): Figure {
  const { parts, movements, ...figure } = token(small(gardenTools, 0, 0, 0.72))();
  const withHeap = (name: string) => {
    const { seconds, parts } = movements[name]!;
    return movement(seconds, { thing: { ...parts.thing, show: '0:heap' } });
  };
  return {
    ...figure,
    parts: [{ ...parts[0]!, looks: { heap } }],
    movements: { ...movements, open5: withHeap('open'), idle5: withHeap('idle') },
  };
}

/** Clovers have no opening animation, because their number counts up. */
export function clover(): Figure {
  const { movements, ...figure } = token('four-leaf-clover')();
  return { ...figure, movements: { gem_idle_counter: movements.idle! } };
}

const rays = Array.from({ length: 9 }, (_, index) => `ray${index}`);

/** Light that turns behind a score. */
export const scoreLight = (): Figure => ({
  width: 300,
  height: 300,
  parts: [
    { name: 'wheel', at: [0, 0] },
    ...rays.map((name, index) => ({
      name,
      on: 'wheel',
      at: [0, 0] as const,
      turn: index * 40,
      draw: ray,
      tint: 'ffe27a',
      detail: 0.5,
    })),
  ],
  movements: { animation: movement(12, { wheel: { turn: spin() } }) },
});
