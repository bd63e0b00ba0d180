/*
 * Builds figures for things to collect: an energy display with three levels, and a floating prize
 * for any drawing passed in. The energy figure holds the bolts of all levels at once, and each of
 * its movements shows the bolts of one level and hides the rest. The prize has a single looping
 * movement.
 */
import { breathe, drift, wave } from '../rig/courses';
import type { Figure } from '../rig/figure';
import { movement } from '../rig/movement';
import { bolt, glow, sparkle } from './lights';

/** Shows how much energy a chest contains: one bolt, two, or three on a star. */
export function energyStar(): Figure {
  // Each row holds x, y, turn and size of one bolt. The keys also become part of the names of
  // bolts and movements, so another level needs only another entry.
  const bolts = {
    1: [[0, 0, 0, 1]],
    2: [
      [-13, 3, 8, 0.9],
      [13, -3, -8, 0.9],
    ],
    3: [
      [-20, 5, 14, 0.85],
      [20, 5, -14, 0.85],
      [0, -5, 0, 1.05],
    ],
  } as const;
  // Gives moves to the bolts of one level and a fade of 0 to the others. For level "2", `bolt20`
  // and `bolt21` get moves, while `bolt10` and the three bolts of level 3 stay hidden. The names
  // must match those built in `parts` below.
  const shown = (level: string, moves: (index: number) => object) =>
    Object.fromEntries(
      Object.entries(bolts).flatMap(([other, places]) =>
        places.map((_, index) => [`bolt${other}${index}`, other === level ? moves(index) : { fade: '0:0' }]),
      ),
    );
  // The movements connect: an emergence ends at size 1, and a disappearance starts there. The
  // single light belongs to all levels, so every movement moves it.
  return {
    width: 90,
    height: 90,
    parts: [
      { name: 'light', at: [0, 0], draw: glow, tint: 'fff0a0', size: 0.8 },
      ...Object.entries(bolts).flatMap(([level, places]) =>
        places.map(([x, y, turn, size], index) => ({
          name: `bolt${level}${index}`,
          at: [x, y] as const,
          turn,
          size,
          draw: bolt,
        })),
      ),
    ],
    movements: Object.fromEntries(
      Object.keys(bolts).flatMap((level) => [
        [
          `${level}_emergence`,
          movement(0.5, {
            light: { size: '0:0 0.3:1.5 0.5:1' },
            ...shown(level, () => ({ fade: '0:1', size: '0:0 0.25:1.35 0.38:0.9 0.5:1' })),
          }),
        ],
        [
          `${level}_idle`,
          movement(1.6, {
            light: { size: breathe(0.15) },
            ...shown(level, (index) => ({
              fade: '0:1',
              size: breathe(0.07, { late: index * 0.15 }),
              move: drift(0, 2, { late: index * 0.2 }),
            })),
          }),
        ],
        [
          `${level}_disappearance`,
          movement(0.35, {
            light: { size: '0:1 0.35:0' },
            ...shown(level, () => ({ fade: '0:1', size: '0:1 0.12:1.25 0.35:0' })),
          }),
        ],
      ]),
    ),
  };
}

/**
 * The spark appears just after the prize has swollen: the prize peaks at 1.1 s, the spark at 1.25
 * s. The spark has size 0 at both ends of the loop, which conceals the jump of its turn from 180
 * degrees back to 0.
 */
export const prize = (draw: () => string): Figure => ({
  width: 70,
  height: 70,
  parts: [
    { name: 'light', at: [0, 0], draw: glow, tint: 'fff0a0', size: 0.7 },
    { name: 'prize', at: [0, 0], draw, size: 1.1 },
    { name: 'spark', at: [14, -16], draw: sparkle, size: 0.6 },
  ],
  movements: {
    idle: movement(2.2, {
      prize: { move: drift(0, 4), turn: wave(7, { late: 0.25 }), size: '0:1 0.9:1 1.1:1.12 1.3:1 2.2:1' },
      light: { size: breathe(0.12) },
      spark: { size: '0:0 1:0 1.25:1 1.5:0 2.2:0', turn: '0:0/ 2.2:180' },
    }),
  },
});
