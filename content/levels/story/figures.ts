import { emojiAt } from '../../draw/emoji';
import { breathe, wave } from '../../skeletons/rig/courses';
import type { Figure } from '../../skeletons/rig/figure';
import { movement } from '../../skeletons/rig/movement';
import { happyStone } from './happyStone';

/** A stone that waves at the player. */
export const greeting = (): Figure => ({
  width: 300,
  height: 300,
  parts: [
    ...happyStone('g', { at: [-14, 16], size: 2 }),
    { name: 'hand', at: [104, -6], size: 1, draw: () => emojiAt('waving-hand', { x: 0, y: 0, size: 96 }) },
  ],
  movements: {
    animation: movement(1.6, { g: { size: breathe(0.03, { rounds: 2 }) }, hand: { turn: wave(16, { rounds: 2 }) } }),
  },
});

const friends = ['r', 'b', 'y'];
const hop = (height: number, late: number) => `0:0,0 ${late}:0,0 ${late + 0.25}:0,${height} ${late + 0.5}:0,0 1.5:0,0`;

/** Three stones that jump into the picture, and then for joy. */
export const party = (): Figure => ({
  width: 700,
  height: 500,
  parts: friends.flatMap((colour, index) =>
    happyStone(colour, { at: [210 * (index - 1), index === 1 ? -20 : 10], size: index === 1 ? 2.1 : 1.6 }),
  ),
  movements: {
    arrive: movement(
      1.5,
      Object.fromEntries(
        friends.map((colour, index) => [
          colour,
          { move: `0:0,700 ${0.2 * index + 0.1}:0,700 ${0.2 * index + 0.6}:0,0 1.5:0,0` },
        ]),
      ),
    ),
    rest: movement(
      2.4,
      Object.fromEntries(friends.map((colour, index) => [colour, { size: breathe(0.03, { late: index * 0.2 }) }])),
    ),
    cheer: movement(1.5, Object.fromEntries(friends.map((colour, index) => [colour, { move: hop(120, 0.2 * index) }]))),
  },
});

/** Two stones that jump for joy beside a finished house. */
export const builders = (): Figure => ({
  width: 480,
  height: 260,
  parts: [
    { name: 'house', at: [0, 0], draw: () => emojiAt('house-with-garden', { x: 0, y: 0, size: 240 }) },
    ...happyStone('r', { at: [-170, 66], size: 1.15 }),
    ...happyStone('b', { at: [170, 66], size: 1.15 }),
  ],
  movements: { animation: movement(1.5, { r: { move: hop(50, 0.1) }, b: { move: hop(50, 0.5) } }) },
});
