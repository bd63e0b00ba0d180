import { emoji } from '../../draw/emoji';
import { radial, vertical } from '../../draw/gradients';
import { sparkle } from '../effects/lights';
import type { Draw, Figure, Part } from '../rig/figure';
import { type Moves, movement } from '../rig/movement';

/** Half of the widest screen and of the highest, with something to spare. */
const HALF = { width: 2060, height: 1000 };

/** Clouds that close over the scene from both sides, and part again. They must cover 3900 x 1800 without a gap. */
export function curtain(): Figure {
  const sky: Draw = () => `<rect x="-10" y="-100" width="20" height="200" fill="${vertical('#f4fbff', '#bfe6f8')}"/>`;
  const cloud: Draw = () =>
    `<circle r="80" fill="${radial(['#ffffff', { at: 0.62, color: '#f1f8ff' }, '#cfe4f6'], { x: 0.42, y: 0.3, radius: 0.72 })}"/>`;
  const side = (name: string, direction: 1 | -1): Part[] => [
    { name, at: [0, 0] },
    ...Array.from({ length: 9 }, (_, index): Part => {
      const y = -HALF.height + 50 + index * 240;
      return {
        name: `${name}Far${index}`,
        on: name,
        at: [direction * -60, y],
        size: 2.5,
        detail: 0.6,
        draw: cloud,
        tint: 'd9ecfa',
      };
    }),
    {
      name: `${name}Sky`,
      on: name,
      at: [direction * (HALF.width / 2 - 130), 0],
      size: [(HALF.width + 340) / 20, (HALF.height * 2) / 200],
      draw: sky,
    },
    ...Array.from({ length: 10 }, (_, index): Part => {
      const y = -HALF.height + index * 222;
      return {
        name: `${name}Near${index}`,
        on: name,
        at: [direction * (60 + (index % 3) * 34), y],
        size: 2.1,
        detail: 0.6,
        draw: cloud,
      };
    }),
  ];
  const billow = (seconds: number): Record<string, Moves> =>
    Object.fromEntries(
      ['left', 'right'].flatMap((name) =>
        Array.from({ length: 10 }, (_, index) => [`${name}Near${index}`, { size: `0:0.8 ${seconds}:1` }]),
      ),
    );
  const away = HALF.width + 260;
  return {
    width: 3900,
    height: 1800,
    parts: [
      ...side('left', -1),
      ...side('right', 1),
      { name: 'emblem', at: [0, 20], draw: () => emoji('pineapple', { x: 0, y: 130, size: 260 }) },
      { name: 'glint', at: [66, -60], draw: sparkle, size: 2 },
    ],
    movements: {
      close: movement(0.6, {
        ...billow(0.6),
        left: { move: `0:${-away},0 0.46:26,0 0.6:0,0` },
        right: { move: `0:${away},0 0.46:-26,0 0.6:0,0` },
        emblem: { size: '0:0 0.34:0 0.5:1.2 0.6:1', turn: '0:-30 0.34:-30 0.6:0' },
        glint: { size: '0:0 0.6:0' },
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
